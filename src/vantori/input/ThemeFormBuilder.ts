import { dp } from "app/style/Styles";
import { Texts } from "vantori/style/Texts";
import { forBuild } from "ztask/target/Param";
import type { Changed } from "zui/core/Node";
import type { ButtonInput } from "zui/input/ButtonInput";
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

/** The label takes as many lines as it needs in the width that the box is given. */
class LargeCheckBoxSkin extends CheckBoxSkin {
  constructor(theme: Theme) {
    super(theme);
    const { display, checked, label } = this;
    this.defaultHeight = display.width = display.height = dp(30);
    checked.size = dp(20);
    label.size = dp(forBuild({ phone: 18, tablet: 20 }));
    Texts.multilined(label);
    label.x = display.width + dp(12);
    label.changed.add(({ height }: Changed<typeof label>) => {
      if (height && this.target) this.target.height = Math.max(this.defaultHeight!, label.height);
    });
  }

  protected override update(changed: Changed<ButtonInput>): void {
    super.update(changed);
    if (changed.width) this.label.width = this.target!.width - this.label.x;
  }
}
