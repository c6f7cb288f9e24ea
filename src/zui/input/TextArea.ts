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
    const fill = new Color(0xffffff);
    this.addChild(this.background, { left: 1, top: 1, right: 1, bottom: 2, radius: 4, fill });
    if (skin) this.skin = skin;
    const place = { left: 10, right: 10, top: 8, bottom: 8 };
    this.addChild(this.inputText, { ...place, size: 16, multiline: true, wrap: true });
    this.createHintBehavior();
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.focused || changed.invalid)
      this.fill = new Color(this.focused ? 0x00def0 : this.invalid ? 0xf2453c : 0xcccccc);
  }
}
