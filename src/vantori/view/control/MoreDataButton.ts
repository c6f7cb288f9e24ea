import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { BRAND } from "store/style/Colors";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { Color } from "zui/display/Color";

const resting = new Color(BRAND);
const pressed = new Color(Color.lighten(BRAND, 0.075));

/** Stands at the end of a list, and brings more of it. */
export class MoreDataButton extends TouchDataButton {
  constructor(label = "") {
    super();
    this.width = dp(80);
    this.height = dp(47);
    set(Texts.button(this.label), { centerX: 0.5, centerY: 0.5 }).value = label;
  }

  protected override drawDefault(): void {
    this.fill = resting;
  }

  protected override drawPressed(): void {
    this.fill = pressed;
  }
}
