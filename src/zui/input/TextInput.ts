import { ButtonBehavior } from "zui/behavior/ButtonBehavior";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import type { Skin } from "zui/core/Skin";
import { InputText } from "zui/display/InputText";
import { TypedInput } from "zui/input/TypedInput";

/** One line of text. */
export class TextInput extends observed(TypedInput, {
  /** Shows dots in place of the letters. */
  secureInput: false,
  /** 0 for no limit. */
  maxLength: 0,
  /** What the browser may fill in, by the page's own names: "email", "username", "cc-number". */
  autocomplete: null as string | null,
  /** The phone's keys, where they don't follow from `autocomplete`. */
  keyboard: null as "numeric" | "decimal" | null,
}) {
  constructor(skin: Skin | null = null) {
    super(new InputText());
    this.inputText.left = this.inputText.right = 10;
    this.inputText.centerY = 0.5;
    if (skin) this.skin = skin;
    this.addChild(this.inputText);
    this.createHintBehavior();
    const button = new ButtonBehavior();
    button.focusOnPress = button.useHandCursor = false;
    button.focusOnRelease = true;
    button.target = this;
    this.element.addEventListener("mousedown", this);
  }

  override clearFormData(): void {
    super.clearFormData();
    this.data = "";
  }

  override focus(): void {
    super.focus();
    if (this.enabled && !this.inputText.focused) this.inputText.focus();
  }

  /** Keeps the phone's keyboard open at a press beside the native field. */
  handleEvent(event: MouseEvent): void {
    if (event.target !== this.inputText.element) event.preventDefault();
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    const { inputText } = this;
    if (changed.secureInput) inputText.secureInput = this.secureInput;
    if (changed.maxLength) inputText.maxLength = this.maxLength;
    if (changed.autocomplete || changed.keyboard) {
      const keyboard = this.keyboard ?? keyboards[this.autocomplete ?? ""] ?? null;
      inputText.setAttribute("autocomplete", this.autocomplete);
      inputText.setAttribute("inputmode", keyboard);
      inputText.setAttribute("autocapitalize", keyboard && "none");
    }
    if (changed.focused && !this.focused) inputText.focused = false;
  }
}

/** The keyboard that suits what is asked for. */
const keyboards: Record<string, string> = {
  email: "email",
  username: "email",
  tel: "tel",
  "cc-number": "numeric",
  "cc-csc": "numeric",
  "cc-exp-month": "numeric",
  "cc-exp-year": "numeric",
  "one-time-code": "numeric",
};
