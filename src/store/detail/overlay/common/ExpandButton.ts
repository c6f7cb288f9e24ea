import { dp } from "app/style/Styles";
import { Icon } from "store/style/Icon";
import { ToggleDataButton } from "store/view/control/ToggleDataButton";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";

const GAP = 5;
const size = dp(forBuild({ phone: 18, tablet: 15 }));

/** Opens more of a text, and closes it. The button is checked while the text is closed. */
export class ExpandButton extends observed(ToggleDataButton, { moreLabel: "More", lessLabel: "Less" }) {
  constructor() {
    super();
    const { label, icon } = this;
    this.checked = true;
    this.width = 60;
    this.height = 26;
    set(Texts.primary(Texts.body(label)), { centerY: 0.5 });
    set(icon, { size, color: 0xffffff, centerY: 0.5 });
    label.whenChanged(["width"], () => this.fitLabel());
  }

  get expanded(): boolean {
    return !this.checked;
  }

  set expanded(expanded: boolean) {
    this.checked = !expanded;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (!(changed.checked || changed.moreLabel || changed.lessLabel)) return;
    const { expanded, label, icon } = this;
    label.value = expanded ? this.lessLabel : this.moreLabel;
    icon.type = expanded ? Icon.ICON_ANGLE_UP : Icon.ICON_ANGLE_DOWN;
  }

  protected override tellState(): void {
    this.setAttribute("aria-expanded", String(this.expanded));
  }

  private fitLabel(): void {
    const { label, icon } = this;
    icon.x = label.width + GAP;
    this.width = Math.max(60, icon.x + size);
  }
}
