import { dp } from "app/style/Styles";
import { DataScreenView } from "store/view/screen/DataScreenView";
import { Texts } from "vantori/style/Texts";
import { forBuild } from "ztask/target/Param";
import type { Changed } from "zui/core/Node";
import { Text } from "zui/display/Text";

const TOP = forBuild({ phone: dp(180), tablet: dp(300) });
/** The distance from one text to the next, and from there to the screen's end. */
const STEP = dp(60);

/** Says that a page was not found. */
export class ErrorScreenView extends DataScreenView {
  private readonly title = this.addText(Texts.color2(Texts.h1(new Text())), "404");
  private readonly label = this.addText(
    Texts.color2(forBuild({ phone: Texts.h4, tablet: Texts.h1 })(new Text())),
    "The page you requested was not found.",
  );

  constructor() {
    super();
    this.title.heading = 1;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (!changed.height) return;
    this.title.y = Math.max(0, Math.min(TOP, this.height - 2 * STEP)); // a turned phone has less room
    this.label.y = this.title.y + STEP;
  }

  private addText(text: Text, value: string): Text {
    text.value = value;
    text.centerX = 0.5;
    this.addChildInfront(text);
    return text;
  }
}
