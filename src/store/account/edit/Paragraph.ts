import { Texts } from "vantori/style/Texts";
import { DataComponent } from "zui/core/DataComponent";
import type { Text } from "zui/display/Text";

/** A text on as many lines as it takes. */
export class Paragraph extends DataComponent {
  constructor(text: Text, below = 0, above = 0) {
    super();
    this.addChild(Texts.multilined(text), { left: 0, right: 0, y: above });
    text.whenChanged(["height"], () => (this.height = above + text.height + below));
  }
}
