import { TouchDataButton } from "app/view/common/TouchDataButton";
import { BRAND } from "store/style/Colors";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { Color } from "zui/display/Color";

/** An outline with a label, which takes a little colour while it is pressed. */
export class FormButtonCancel extends TouchDataButton {
  constructor(
    label = "",
    public fillColor = BRAND,
  ) {
    super();
    this.width = 140;
    this.height = 34;
    this.stroke = new Color(0xaaaaaa);
    this.strokeThickness = 1;
    set(Texts.component(Texts.medium(this.label)), { bold: true, centerX: 0.5, centerY: 0.5 });
    this.label.value = label;
  }

  protected override drawDefault(): void {
    this.fill = new Color(this.fillColor, 0);
  }

  protected override drawPressed(): void {
    this.fill = new Color(this.fillColor, 0.1);
  }

  protected override drawDisabled(): void {
    this.fill = new Color(this.fillColor, 0.5);
  }
}
