import { dp } from "app/style/Styles";
import { DataScreenView } from "store/view/screen/DataScreenView";
import { Texts } from "vantori/style/Texts";
import { forBuild } from "ztask/target/Param";
import { Text } from "zui/display/Text";

/** Stands where there is no page. */
export class ErrorScreenView extends DataScreenView {
  constructor() {
    super();
    const y = forBuild({ phone: 180, tablet: 300 });
    const title = this.addText(Texts.color2(Texts.h1(new Text())), y, "404");
    title.role = "heading";
    const labelStyle = forBuild({ phone: Texts.h4, tablet: Texts.h1 });
    this.addText(Texts.color2(labelStyle(new Text())), y + 60, "The page you requested was not found.");
  }

  private addText(text: Text, y: number, value: string): Text {
    text.value = value;
    text.centerX = 0.5;
    text.y = dp(y);
    this.addChildInfront(text);
    return text;
  }
}
