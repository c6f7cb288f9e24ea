import { Color } from "zui/display/Color";
import { ButtonInputSkin } from "zui/input/ButtonInputSkin";
import type { Theme } from "zui/input/Theme";

/** A circle with a dot in it. */
export class RadioButtonSkin extends ButtonInputSkin {
  constructor(theme: Theme) {
    super(theme);
    this.checked.fill = new Color(theme.textColor);
    this.checked.radius = this.background.radius = 20;
  }
}
