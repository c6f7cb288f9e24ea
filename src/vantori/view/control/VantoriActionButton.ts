import { Entity } from "app/model/Entity";
import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { TAction } from "store/api/TAction";
import { BRAND } from "store/style/Colors";
import { ActionRank } from "store/view/control/ActionRank";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import { Color } from "zui/display/Color";

/** A button with a label in the middle. The label is the title of the button's data, unless the data is an action. */
export class VantoriActionButton extends observed(TouchDataButton, {
  rank: ActionRank.Primary as ActionRank,
}) {
  constructor() {
    super();
    this.width = dp(150);
    this.height = dp(47);
    this.fill = new Color(BRAND);
    set(Texts.button(this.label), { left: dp(5), right: dp(5), centerY: 0.5, align: "center" });
    this.label.truncate("");
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.rank && this.rank === ActionRank.TextOnly) this.fill = null;
    if (changed.data && this.data === null) this.label.value = "";
    if (changed.enabled) this.alpha = this.enabled ? 1 : 0.5;
  }

  protected override updateData(value: unknown): void {
    super.updateData(value);
    if (!(value instanceof TAction)) this.label.value = titleOf(value);
  }
}

function titleOf(value: unknown): string | null {
  if (typeof value === "string") return value;
  if (value instanceof Entity) return value.title;
  const { title = "OK" } = Object(value) as { title?: string | null };
  return title;
}
