import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import { Text } from "zui/display/Text";

/** A line that the user types into: a native input in a text's look. */
export class InputText extends observed(Text, {
  /** Follows the native input. Setting it to false takes the focus away; `focus()` gives it. */
  focused: false,
  /** Kept for those who show it: the native placeholder stays empty. */
  placeholder: null as string | null,
  secureInput: false,
  /** 0 for no limit. */
  maxLength: 0,
}) {
  declare readonly element: HTMLInputElement;
  private readonly listening = new AbortController();

  constructor() {
    super();
    this.selectable = true;
    this.autoSize = false;
    this.width = 200;
    const { signal } = this.listening;
    this.element.addEventListener("focus", () => (this.focused = true), { signal });
    this.element.addEventListener("blur", () => (this.focused = false), { signal });
    this.element.addEventListener("input", () => (this.value = this.element.value), { signal });
  }

  focus(): void {
    this.element.focus();
  }

  /** The line is as high as its font wants, whatever is typed into it. */
  override get sizeKey(): string | null {
    return this.restyled ? null : `input${this.lookKey}`;
  }

  override destroy(): void {
    this.listening.abort();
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
