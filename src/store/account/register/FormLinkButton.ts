import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import type { TAction } from "store/api/TAction";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";

/** On phones the link stands below a check box, in line with the box's label. */
const INDENT = dp(forBuild({ phone: 30, tablet: 0 }));

/** A link among the inputs of a form. */
export class FormLinkButton extends TouchDataButton {
  constructor(text: string, action: TAction) {
    super();
    this.data = action;
    this.height = dp(28);
    this.ariaLabel = text;
    const label = Texts.b1(this.label);
    label.whenChanged(["width"], () => (this.width = label.x + label.width));
    label.element.style.textDecoration = "underline";
    set(label, { centerY: 0.5, color: 0xffffff, x: INDENT, value: text });
  }
}
