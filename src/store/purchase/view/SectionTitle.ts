import { dp } from "app/style/Styles";
import { Texts } from "vantori/style/Texts";
import { DataComponent } from "zui/core/DataComponent";
import { Text } from "zui/display/Text";

/** The heading of a part of the checkout, with the space below it. */
export class SectionTitle extends DataComponent {
  constructor(title: string, space = dp(10)) {
    super();
    const text = this.addChild(Texts.h3(new Text()), { value: title, heading: 2 });
    text.whenChanged(["height"], () => (this.height = text.height + space));
  }
}
