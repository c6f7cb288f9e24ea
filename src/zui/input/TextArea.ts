import type { Changed } from "zui/core/Node";
import type { Skin } from "zui/core/Skin";
import { Color } from "zui/display/Color";
import { InputText } from "zui/display/InputText";
import { Rectangle } from "zui/display/Rectangle";
import { TypedInput } from "zui/input/TypedInput";

class Lines extends InputText {
  protected override createDisplay(): HTMLElement {
    return document.createElement("textarea");
  }
}

/** Several lines of text in a frame that shows the input's state. */
export class TextArea extends TypedInput {
  readonly background = new Rectangle();

  constructor(skin: Skin | null = null) {
    super(new Lines());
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
  }
}
