import type { Changed } from "zui/core/Node";
import { Display } from "zui/display/Display";
import { Icon } from "zui/display/Icon";
import { Text } from "zui/display/Text";
import type { ButtonInput } from "zui/input/ButtonInput";
import type { Theme } from "zui/input/Theme";
import { ThemeSkin } from "zui/input/ThemeSkin";

/** Between the box and its label. */
const GAP = 10;

/** A box with a mark in it while the input is on, and a label beside it. */
export class ButtonInputSkin extends ThemeSkin<ButtonInput> {
  /** The box. */
  readonly display = new Display();
  readonly checked: Icon;
  readonly label = new Text();
  /** How wide the label may be now: a longer one goes on in a second line. */
  widestLabel: (() => number) | null = null;

  constructor(theme: Theme) {
    super(theme);
    this.defaultWidth = 80;
    this.defaultHeight = 20;
    this.display.width = this.display.height = 20;
    this.display.addChild(this.background);
    this.addChild(this.display);

    this.checked = new Icon("", 12, theme.textColor);
    this.checked.font = theme.iconFont;
    this.checked.centerX = this.checked.centerY = 0.5;
    this.checked.visible = false;
    this.display.addChild(this.checked);

    const { label, display } = this;
    label.size = theme.labelSize;
    label.font = theme.textFont;
    label.color = theme.labelColor;
    label.x = display.width + GAP;
    label.centerY = 0.5;
    // The native input says it.
    label.setAttribute("aria-hidden", "true");
    this.addChild(label);
  }

  protected override update(changed: Changed<ButtonInput>): void {
    super.update(changed);
    const target = this.target!;
    const { label, display } = this;
    if (changed.data) this.checked.visible = target.data === true;
    if (changed.label) {
      label.value = target.label;
      this.wrapLabel();
      target.width = label.x + label.width + GAP;
    }
    if (changed.labelPosition || changed.label) {
      if (target.labelPosition.name === "Left") {
        label.x = 0;
        display.x = label.width + GAP;
      } else if (target.labelPosition.name === "Right") {
        display.x = 0;
        label.x = display.width + GAP;
      }
    }
    if (changed.enabled || changed.focused || changed.invalid) this.updateState();
  }

  private wrapLabel(): void {
    const { label, target, widestLabel } = this;
    if (!widestLabel) return;
    let height = label.wrap ? this.defaultHeight! : target!.height;
    const widest = widestLabel();
    label.multiline = label.wrap = false;
    if (label.width > widest) {
      label.multiline = label.wrap = true;
      label.width = widest;
      height = Math.max(height, label.height);
    }
    // Written once: the label stands in the middle of the height that it finds.
    target!.height = height;
  }
}
