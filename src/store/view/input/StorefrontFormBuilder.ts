import { dp } from "app/style/Styles";
import { FloatingHintTextInput } from "store/view/input/FloatingHintTextInput";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import type { DataComponent } from "zui/core/DataComponent";
import { Text } from "zui/display/Text";
import { DataInput } from "zui/input/DataInput";
import type { ButtonInputSkin } from "zui/input/ButtonInputSkin";
import { CheckBox } from "zui/input/CheckBox";
import { CheckBoxSkin } from "zui/input/CheckBoxSkin";
import { RadioButton } from "zui/input/RadioButton";
import { RadioButtonSkin } from "zui/input/RadioButtonSkin";
import { FormGroup } from "zui/input/FormGroup";
import { FormGroupSkin } from "zui/input/FormGroupSkin";
import type { TextInput } from "zui/input/TextInput";
import { TextInputSkin } from "zui/input/TextInputSkin";
import type { Theme } from "zui/input/Theme";
import { ThemeFormBuilder } from "zui/input/ThemeFormBuilder";
import { Lib } from "zui/Lib";

/** Describes the store's forms. */
export class StorefrontFormBuilder extends ThemeFormBuilder {
  /** Adds the component. If it is an input, the builder's next calls describe it. */
  override add(component: DataComponent): this {
    if (component instanceof DataInput) this.input = component;
    return super.add(component);
  }

  createTextfield(value: string, multiline = false): Text {
    const { labelColor: color, labelSize: size, textFont: font } = this.theme;
    return Texts.multilined(set(new Text(), { value, color, size, font }), multiline);
  }

  protected override createGroup(): FormGroup {
    return new StorefrontFormGroup(this.theme);
  }

  protected override createCheckBox(): CheckBox {
    return new CheckBox(wrapped(new CheckBoxSkin(this.theme)));
  }

  protected override createRadioButton(): RadioButton {
    return new RadioButton(wrapped(new RadioButtonSkin(this.theme)));
  }

  protected override createTextInput(): TextInput {
    return new FloatingHintTextInput(new VantoriTextInputSkin(this.theme));
  }
}

/** Keeps long labels on a phone's screen, with the box before them and the form's margins. */
function wrapped<S extends ButtonInputSkin>(skin: S): S {
  return set<ButtonInputSkin>(skin, { widestLabel: () => Lib.display.width - dp(85) }) as S;
}

class StorefrontFormGroup extends FormGroup {
  protected override readonly labelGap = dp(23);

  constructor(theme: Theme) {
    super(new FormGroupSkin(theme));
    this.layout.spacingY = dp(12);
    // The font's own line height, set here so that it is known before the label is measured.
    set(this.labelText, { color: 0xffffff, leading: Math.round(theme.textSize / 5) });
  }

  protected override get widestLabel(): number {
    return Lib.display.width - dp(48);
  }
}

/** The space above and below the text of an input. */
const INSET = 8;

export class VantoriTextInputSkin extends TextInputSkin {
  constructor(theme: Theme) {
    super(theme);
    const leading = theme.defaultHeight - 2 * INSET - theme.textSize; // so the line is as high as the room for it
    Object.assign(this.properties.inputText as object, { top: INSET, centerY: null, leading });
  }
}
