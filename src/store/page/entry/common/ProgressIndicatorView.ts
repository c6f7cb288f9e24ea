import { dp } from "app/style/Styles";
import { forBuild } from "ztask/target/Param";
import { DataComponent } from "zui/core/DataComponent";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import { Color } from "zui/display/Color";
import { Rectangle } from "zui/display/Rectangle";

const { dot, room } = forBuild({
  phone: { dot: dp(6), room: dp(6) + dp(5) },
  tablet: { dot: dp(10), room: dp(10) + dp(8) },
});
const white = new Color();

/** A dot for each of the pictures that take turns. A single one has none. */
export class ProgressIndicatorView extends observed(DataComponent, {
  count: 0,
  /** Which picture shows. */
  place: 0,
}) {
  constructor() {
    super();
    this.height = room;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (!changed.count && !changed.place) return;
    const count = this.count > 1 ? this.count : 0;
    while (this.numChildren > count) this.removeChildAt(this.numChildren - 1);
    while (this.numChildren < count) this.addDot();
    this.width = count * room;
    this.children.forEach((child, i) => (child.alpha = i === this.place ? 1 : 0.4));
  }

  private addDot(): void {
    const x = this.numChildren * room + (room - dot) / 2;
    const child = new Rectangle();
    child.setStyle("boxShadow", "1px 1px 6px rgba(0,0,0,0.4)");
    this.addChild(child, { x, centerY: 0.5, width: dot, height: dot, radius: dot, fill: white });
  }
}
