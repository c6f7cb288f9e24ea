import { dp } from "app/style/Styles";
import { forBuild } from "ztask/target/Param";
import { CheckBox } from "zui/input/CheckBox";
import { CheckBoxSkin } from "zui/input/CheckBoxSkin";
import type { Theme } from "zui/input/Theme";
import { ThemeFormBuilder as ThemeFormBuilderBase } from "zui/input/ThemeFormBuilder";
import { Lib } from "zui/Lib";

/** The width of the form's margins and the box beside a label. */
const BESIDE_LABEL = dp(forBuild({ phone: 92, tablet: 280 }));

/** Makes check boxes large enough for a finger. */
export class ThemeFormBuilder extends ThemeFormBuilderBase {
  protected override createCheckBox(): CheckBox {
    return new CheckBox(new LargeCheckBoxSkin(this.theme));
  }
}

/** The label takes as many lines as it needs beside the box. */
class LargeCheckBoxSkin extends CheckBoxSkin {
  constructor(theme: Theme) {
    super(theme);
    const { display, checked, label } = this;
    this.defaultHeight = display.width = display.height = dp(30);
    checked.size = dp(20);
    label.size = dp(forBuild({ phone: 18, tablet: 20 }));
    this.widestLabel = () => Lib.display.width - BESIDE_LABEL;
  }
}
