import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import { Color } from "zui/display/Color";
import { Rectangle } from "zui/display/Rectangle";
import { Text } from "zui/display/Text";

const INSET = 20;

/** Fills the player with a text. */
export class NonLinearMessageView extends observed(Rectangle, { value: "" }) {
  private readonly text = this.addChild(new Text(), {
    left: INSET,
    top: INSET,
    right: INSET,
    bottom: INSET,
    color: 0xdddddd,
    wrap: true,
    autoSize: false,
  });

  constructor(value = "") {
    super();
    this.all = 0;
    this.fill = new Color(0x000000);
    this.value = value;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.value) this.text.value = this.value;
  }
}
