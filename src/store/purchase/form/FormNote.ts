import { Texts } from "vantori/style/Texts";
import { DataComponent } from "zui/core/DataComponent";
import { Text } from "zui/display/Text";

/** A text between the inputs of a form: within a row as wide as its words, or else on lines of its own. */
export class FormNote extends DataComponent {
  private readonly text = Texts.h4(new Text());

  /** @param height of the row that it stands in */
  constructor(value: string, height: number | null = null) {
    super();
    const { text } = this;
    this.addChild(text, height === null ? { left: 0, right: 0 } : { centerY: 0.5 });
    if (height === null) Texts.multilined(text);
    else this.height = height;
    const side = height === null ? "height" : "width";
    text.bindValue(side, this, side);
    text.value = value;
  }

  set value(value: string) {
    this.text.value = value;
  }
}
