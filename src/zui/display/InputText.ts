import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import { Text } from "zui/display/Text";

const EVENTS = ["focus", "blur", "input"];

/** Whether a text field is typed into on the screen: its focus brings up the phone's keyboard. */
export function isTypedOnScreen(element: Element | null): boolean {
  return element?.matches(".touched .view-text") ?? false;
}

/** A line that the user types into: a native input in a text's look. */
export class InputText extends observed(Text, {
  /** Whether the native input has the focus. Setting it to false takes the focus away; `focus()` gives it. */
  focused: false,
  /** Shown by `InputTextHintBehavior`: the native placeholder stays empty. */
  placeholder: null as string | null,
  secureInput: false,
  /** 0 for no limit. */
  maxLength: 0,
}) {
  declare readonly element: HTMLInputElement;

  constructor() {
    super();
    this.selectable = true;
    this.autoSize = false;
    this.width = 200;
    for (const event of EVENTS) this.element.addEventListener(event, this);
  }

  handleEvent({ type }: Event): void {
    if (type !== "input") this.focused = type === "focus";
    else {
      this.value = this.element.value;
      this.validate(); // at once, so that no other change in this frame undoes the typing
    }
  }

  focus(): void {
    this.element.focus();
  }

  /** The line is as high as its font wants, whatever is typed into it. */
  override get sizeKey(): string | null {
    return this.restyled ? null : `input${this.lookKey}`;
  }

  override destroy(): void {
    for (const event of EVENTS) this.element.removeEventListener(event, this);
    super.destroy();
  }

  override change(changed: Changed<this>): void {
    const { element } = this;
    if (changed.enabled) element.disabled = !this.enabled;
    if (changed.secureInput) element.type = this.secureInput ? "password" : "text";
    if (changed.focused && !this.focused) element.blur();
    if (changed.maxLength) {
      if (this.maxLength > 0) element.maxLength = this.maxLength;
      else element.removeAttribute("maxlength");
    }
    super.change(changed);
  }

  protected override createDisplay(): HTMLElement {
    const input = document.createElement("input");
    input.type = "text";
    return input;
  }

  protected override writeContent(): void {
    if (this.element.value !== this.value) this.element.value = this.value;
  }
}
