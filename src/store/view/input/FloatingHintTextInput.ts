import { FloatingHintBehavior } from "store/view/behavior/FloatingHintBehavior";
import { TextInput } from "zui/input/TextInput";

export class FloatingHintTextInput extends TextInput {
  protected override createHintBehavior(): void {
    new FloatingHintBehavior(this.inputText);
  }
}
