import { CheckBox } from "zui/input/CheckBox";
import { CheckBoxSkin } from "zui/input/CheckBoxSkin";
import { DataSelectInput } from "zui/input/DataSelectInput";
import { FormBuilder } from "zui/input/FormBuilder";
import { FormGroup } from "zui/input/FormGroup";
import { FormGroupSkin } from "zui/input/FormGroupSkin";
import { RadioButton } from "zui/input/RadioButton";
import { RadioButtonSkin } from "zui/input/RadioButtonSkin";
import { RangeInput } from "zui/input/RangeInput";
import { RangeInputSkin } from "zui/input/RangeInputSkin";
import { SelectInputSkin } from "zui/input/SelectInputSkin";
import { TextInput } from "zui/input/TextInput";
import { TextInputSkin } from "zui/input/TextInputSkin";
import type { Theme } from "zui/input/Theme";

/** Makes every input with the theme's look. */
export class ThemeFormBuilder extends FormBuilder {
  constructor(readonly theme: Theme) {
    super();
  }

  protected override createSelectInput(): DataSelectInput {
    return new DataSelectInput(new SelectInputSkin(this.theme));
  }

  protected override createGroup(): FormGroup {
    return new FormGroup(new FormGroupSkin(this.theme));
  }

  protected override createCheckBox(): CheckBox {
    return new CheckBox(new CheckBoxSkin(this.theme));
  }

  protected override createRadioButton(): RadioButton {
    return new RadioButton(new RadioButtonSkin(this.theme));
  }

  protected override createTextInput(): TextInput {
    return new TextInput(new TextInputSkin(this.theme));
  }

  protected override createRangeInput(): RangeInput {
    return new RangeInput(new RangeInputSkin(this.theme));
  }
}
