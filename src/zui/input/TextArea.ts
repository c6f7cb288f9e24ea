import { InputTextHintBehavior } from "zui/behavior/InputTextHintBehavior";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import type { Skin } from "zui/core/Skin";
import { Color } from "zui/display/Color";
import type { Display } from "zui/display/Display";
import { InputText } from "zui/display/InputText";
import { Rectangle } from "zui/display/Rectangle";
import { DataInput } from "zui/input/DataInput";

class Lines extends InputText {
  protected override createDisplay(): HTMLElement {
    return document.createElement("textarea");
  }
}

/** Several lines of text in a frame that shows the input's state. */
export class TextArea extends observed(DataInput, {
  placeholder: null as string | null,
}) {
  override data!: string | null;
  readonly background = new Rectangle();
  readonly inputText: InputText = new Lines();

  constructor(skin: Skin | null = null) {
    super();
    this.width = 280;
    this.height = 160;
    this.radius = 5;
    const { background, inputText } = this;
    background.left = background.top = background.right = 1;
    background.bottom = 2;
    background.radius = 4;
    background.fill = new Color(0xffffff);
    this.addChild(background);
    if (skin) this.skin = skin;
    inputText.left = inputText.right = 10;
    inputText.top = inputText.bottom = 8;
    inputText.size = 16;
    inputText.multiline = inputText.wrap = true;
    this.addChild(inputText);
    this.createHintBehavior();
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.focused || changed.invalid)
      this.fill = new Color(this.focused ? 0x00def0 : this.invalid ? 0xf2453c : 0xcccccc);
    if (changed.placeholder) this.inputText.placeholder = this.placeholder;
  }

  protected override get control(): HTMLElement {
    return this.inputText.element;
  }

  protected override get spokenName(): string | null {
    return super.spokenName ?? this.placeholder;
  }

  protected override updateData(text: string): void {
    this.inputText.value = text;
  }

  protected override childChange(child: Display, changed: Changed<Display>): void {
    super.childChange(child, changed);
    if (child === this.inputText) this.inputTextChanged(changed);
  }

  /** Puts the placeholder to the input. Called by the constructor. */
  protected createHintBehavior(): void {
    new InputTextHintBehavior(this.inputText);
  }

  protected inputTextChanged(changed: Changed<InputText>): void {
    if (changed.focused && this.inputText.focused) this.focus();
    if (changed.value) this.data = this.inputText.value;
  }
}
