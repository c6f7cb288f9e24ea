import { set } from "zcore/set";
import type { Changed } from "zui/core/Node";
import { Skin } from "zui/core/Skin";
import { Color } from "zui/display/Color";
import type { Icon } from "zui/display/Icon";
import { Rectangle } from "zui/display/Rectangle";
import type { Text } from "zui/display/Text";
import type { DataInput } from "zui/input/DataInput";
import { requiredMark } from "zui/input/requiredMark";
import type { Theme } from "zui/input/Theme";

/** Base of the input skins: a box in the colours of the input's state, and the mark of a required one. */
export class ThemeSkin<I extends DataInput = DataInput> extends Skin<I> {
  /** The input's box. It fills its parent, which subclasses choose. */
  readonly background = new Rectangle();
  private mark: Icon | null = null;

  constructor(readonly theme: Theme) {
    super();
    set(this.background, {
      all: 0,
      fill: new Color(theme.backgroundColor),
      stroke: new Color(theme.borderColor),
      strokeThickness: theme.borderWidth,
      radius: theme.borderRadius,
    });
  }

  /** Colours the box, and the text where there is one. An input that is wrong shows it also while it has the focus. */
  protected updateState(text: Text | null = null): void {
    const { theme, background } = this;
    const { focused, enabled, invalid } = this.target!;
    const state = !enabled ? "Disabled" : invalid ? "Invalid" : focused ? "Focused" : "";
    background.fill = new Color(theme[`backgroundColor${state}`]);
    background.stroke = new Color(theme[`borderColor${state}`]);
    if (text) text.color = theme[`textColor${state}`];
  }

  protected override update(changed: Changed<I>): void {
    if (changed.required) this.updateRequired();
    if (changed.height) this.updateRequiredPosition();
  }

  private updateRequired(): void {
    const target = this.target!;
    const marked =
      target.required && (this.mark !== null || (!target.isInRequiredGroup && this.theme.showRequiredIcon));
    this.mark = requiredMark(target, this.theme, this.mark, marked);
    this.updateRequiredPosition();
  }

  private updateRequiredPosition(): void {
    if (this.mark) this.mark.y = Math.trunc((this.target!.height - this.mark.height) / 2);
  }
}
