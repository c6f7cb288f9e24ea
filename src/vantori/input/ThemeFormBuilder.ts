import { dp } from "app/style/Styles";
import { CheckBox } from "zui/input/CheckBox";
import { CheckBoxSkin } from "zui/input/CheckBoxSkin";
import type { Theme } from "zui/input/Theme";
import { ThemeFormBuilder as ThemeFormBuilderBase } from "zui/input/ThemeFormBuilder";

/** Makes check boxes large enough for a finger. */
export class ThemeFormBuilder extends ThemeFormBuilderBase {
  protected override createCheckBox(): CheckBox {
    return new CheckBox(new LargeCheckBoxSkin(this.theme));
  }
}

class LargeCheckBoxSkin extends CheckBoxSkin {
  constructor(theme: Theme) {
    super(theme);
    this.defaultHeight = this.display.width = this.display.height = dp(30);
    this.label.x = this.display.width + 10;
  }
}
