import { BRAND } from "store/style/Colors";
import { InputTextHintBehavior } from "zui/behavior/InputTextHintBehavior";

/** A hint in capitals, fainter once the user may type. */
export class FloatingHintBehavior extends InputTextHintBehavior {
  protected override add(): void {
    super.add();
    this.hint.color = BRAND;
  }

  protected override get hintText(): string {
    return super.hintText.toUpperCase();
  }

  protected override get hintAlpha(): number {
    return this.target!.focused ? 0.4 : 1;
  }
}
