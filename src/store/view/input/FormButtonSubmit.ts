import { TouchDataButton } from "app/view/common/TouchDataButton";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { Color } from "zui/display/Color";

const WHITE = 0xffffff;

export class FormButtonSubmit extends TouchDataButton {
  constructor(
    label = "",
    public fillColor = WHITE,
  ) {
    super();
    this.width = 140;
    this.height = 34;
    const colored = fillColor === WHITE ? Texts.component : Texts.primary1;
    set(colored(Texts.medium(this.label)), { bold: true, centerX: 0.5, centerY: 0.5 });
    this.label.value = label;
  }

  protected override drawDefault(): void {
    this.fill = new Color(this.fillColor);
  }

  protected override drawPressed(): void {
    this.fill = new Color(this.fillColor, 0.8);
  }

  protected override drawDisabled(): void {
    this.fill = new Color(this.fillColor, 0.5);
  }
}
