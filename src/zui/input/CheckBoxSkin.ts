import { ButtonInputSkin } from "zui/input/ButtonInputSkin";
import type { Theme } from "zui/input/Theme";

export class CheckBoxSkin extends ButtonInputSkin {
  constructor(theme: Theme) {
    super(theme);
    this.checked.type = theme.checkedIcon;
  }
}
