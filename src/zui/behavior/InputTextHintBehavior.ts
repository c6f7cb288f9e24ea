import { set } from "zcore/set";
import { Behavior } from "zui/core/Behavior";
import type { Changed } from "zui/core/Node";
import type { InputText } from "zui/display/InputText";
import { Text } from "zui/display/Text";

/** Shows the placeholder behind an empty input. The input must have a parent. */
export class InputTextHintBehavior extends Behavior<InputText> {
  hint!: Text;

  constructor(target: InputText | null = null) {
    super();
    this.target = target;
  }

  protected override add(): void {
    const target = this.target!;
    const { left, right, top, centerY, font, size, leading } = target;
    this.hint = set(new Text(), { left, right, top, centerY, font, size, leading, color: 0xa9a9a9 });
    // Screen readers hear the placeholder from the input itself.
    this.hint.setAttribute("aria-hidden", "true");
    target.parent!.addChildAt(this.hint, target.index);
    this.showHint();
  }

  protected override remove(): void {
    this.hint.parent?.removeChild(this.hint);
  }

  protected override update(changed: Changed<InputText>): void {
    if (changed.placeholder || changed.value || changed.focused) this.showHint();
  }

  protected get hintText(): string {
    return this.target!.placeholder ?? "";
  }

  protected get hintAlpha(): number {
    return 1;
  }

  /** The hidden placeholder keeps its text: else the first letter typed would have the page laid out once more. */
  private showHint(): void {
    this.hint.value = this.hintText;
    this.hint.alpha = this.target!.value === "" ? this.hintAlpha : 0;
  }
}
