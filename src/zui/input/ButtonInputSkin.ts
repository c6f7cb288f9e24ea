import type { Changed } from "zui/core/Node";
import { Display } from "zui/display/Display";
import { Icon } from "zui/display/Icon";
import { Text } from "zui/display/Text";
import type { ButtonInput } from "zui/input/ButtonInput";
import type { Theme } from "zui/input/Theme";
import { ThemeSkin } from "zui/input/ThemeSkin";

const GAP = 10;

/** A box with a mark in it while the input is on, and a label beside it. */
export class ButtonInputSkin extends ThemeSkin<ButtonInput> {
  /** The box. */
  readonly display = new Display();
  readonly checked: Icon;
  readonly label = new Text();
  /** Pixels between the box and its label. */
  protected labelGap = GAP;
  /** The width at which the label goes on in a second line. */
  widestLabel: (() => number) | null = null;
  /** Whether the label has a second line. */
  private goesOn = false;

  constructor(theme: Theme) {
    super(theme);
    this.defaultWidth = 80;
    this.defaultHeight = 20;
    const { label, display } = this;
    this.addChild(display, { width: 20, height: 20 });
    display.addChild(this.background);
    this.checked = display.addChild(new Icon("", 12, theme.textColor), {
      font: theme.iconFont,
      centerX: 0.5,
      centerY: 0.5,
      visible: false,
    });
    this.addChild(label, {
      size: theme.labelSize,
      font: theme.textFont,
      color: theme.labelColor,
      x: display.width + GAP,
      centerY: 0.5,
    });
    // Screen readers hear the label from the native input.
    label.setAttribute("aria-hidden", "true");
    // The label's size is known once all texts have been measured.
    label.whenChanged(["width", "height"], () => {
      if (this.target) this.fitLabel();
    });
  }

  protected override update(changed: Changed<ButtonInput>): void {
    super.update(changed);
    const target = this.target!;
    const { label } = this;
    if (changed.data) this.checked.visible = target.data === true;
    if (changed.label) {
      label.widest = this.widestLabel?.() ?? null;
      label.value = target.label;
    }
    if (changed.label || changed.labelPosition) this.fitLabel();
    if (changed.enabled || changed.focused || changed.invalid) this.updateState();
  }

  private fitLabel(): void {
    const target = this.target!;
    const { label, display, labelGap } = this;
    const { lastWidth: width, lastHeight: height } = label;
    const isLeft = target.labelPosition.name === "Left";
    label.x = isLeft ? 0 : display.width + labelGap;
    display.x = isLeft ? width + labelGap : 0;
    target.width = display.width + labelGap + width + GAP;
    const goesOn = height > 2 * label.size;
    if (goesOn || this.goesOn) target.height = goesOn ? height : this.defaultHeight!;
    this.goesOn = goesOn;
  }
}
