import { Texts } from "vantori/style/Texts";
import { DataComponent } from "zui/core/DataComponent";
import type { Changed } from "zui/core/Node";
import type { Text } from "zui/display/Text";

/** A text on as many lines as it takes. */
export class Paragraph extends DataComponent {
  /** @param space above the text, and below it */
  constructor(text: Text, space = 0) {
    super();
    this.addChild(Texts.multilined(text), { left: 0, right: 0, y: space });
    text.changed.add(({ height }: Changed<Text>) => {
      if (height) this.height = text.height + 2 * space;
    });
  }
}
