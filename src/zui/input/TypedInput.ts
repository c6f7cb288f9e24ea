import { InputTextHintBehavior } from "zui/behavior/InputTextHintBehavior";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import type { Display } from "zui/display/Display";
import type { InputText } from "zui/display/InputText";
import { DataInput } from "zui/input/DataInput";

/** Base of the inputs that the user types into. Subclasses place the native field, and dress it. */
export abstract class TypedInput extends observed(DataInput, {
  placeholder: null as string | null,
}) {
  override data!: string | null;

  constructor(readonly inputText: InputText) {
    super();
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    const { inputText } = this;
    if (changed.enabled) inputText.enabled = this.enabled;
    if (changed.placeholder) inputText.placeholder = this.placeholder;
    if (changed.data && this.data === null) inputText.value = "";
  }

  protected override get control(): HTMLElement {
    return this.inputText.element;
  }

  protected override get spokenName(): string | null {
    return super.spokenName ?? this.placeholder;
  }

  protected override updateData(text: string): void {
    this.inputText.value = `${text}`; // a record may hold a number
  }

  protected override childChange(child: Display, changed: Changed<Display>): void {
    super.childChange(child, changed);
    if (child === this.inputText) this.inputTextChanged(changed);
  }

  /** Adds the placeholder behind the native field. Constructors call this once the field is in its place. */
  protected createHintBehavior(): void {
    new InputTextHintBehavior(this.inputText);
  }

  protected inputTextChanged(changed: Changed<InputText>): void {
    const { inputText } = this;
    if (changed.value && inputText.value !== (this.data ?? "")) this.data = inputText.value;
  }
}
