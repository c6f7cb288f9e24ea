import { BRAND } from "store/style/Colors";
import { InputTextHintBehavior } from "zui/behavior/InputTextHintBehavior";
import type { Changed } from "zui/core/Node";
import type { InputText } from "zui/display/InputText";

/** A hint in capitals, fainter once the user may type. */
export class FloatingHintBehavior extends InputTextHintBehavior {
  protected override add(): void {
    super.add();
    this.hint.color = BRAND;
  }

  protected override update(changed: Changed<InputText>): void {
    super.update(changed);
    if (changed.focused) this.hint.alpha = this.target!.focused ? 0.4 : 1;
  }

  protected override get hintText(): string {
    return super.hintText.toUpperCase();
  }
}
