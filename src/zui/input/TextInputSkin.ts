import type { Changed } from "zui/core/Node";
import type { TextInput } from "zui/input/TextInput";
import type { Theme } from "zui/input/Theme";
import { ThemeSkin } from "zui/input/ThemeSkin";

export class TextInputSkin extends ThemeSkin<TextInput> {
  constructor(theme: Theme) {
    super(theme);
    this.defaultWidth = 385;
    this.defaultHeight = theme.defaultHeight;
    this.addChild(this.background);
    this.properties = {
      inputText: { left: 16, right: 16, size: theme.textSize, color: theme.textColor, font: theme.textFont },
    };
  }

  protected override update(changed: Changed<TextInput>): void {
    super.update(changed);
    if (changed.enabled || changed.focused || changed.invalid) this.updateState(this.target!.inputText);
  }
}
