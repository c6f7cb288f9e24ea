import { dp } from "app/style/Styles";
import { Icon as Glyph } from "store/style/Icon";
import { Icon } from "store/view/Icon";
import { Texts } from "vantori/style/Texts";
import { DataContainer } from "zui/core/DataContainer";
import { Color } from "zui/display/Color";
import { Rectangle } from "zui/display/Rectangle";
import { Text } from "zui/display/Text";

const LEAST_HEIGHT = dp(40);
const MARGIN = dp(8);

/** A strip below a prompt's inputs that shows their errors, or a success. */
export class FormAlertViewFeedback extends DataContainer {
  private readonly icon = new Icon("", dp(26));
  private readonly text = Texts.multilined(Texts.white(Texts.b1(new Text())));

  constructor() {
    super();
    this.role = "alert";
    this.visible = false;
    this.addChild(new Rectangle(), { all: 0, radius: dp(4), fill: new Color(0x333333) });
    // The icon's mark is a hole in the glyph, which shows the white below it.
    this.addChild(new Rectangle(), { x: dp(18), centerY: 0.5, width: dp(10), height: dp(14) }).fill =
      new Color(0xffffff);
    this.addChild(this.icon, { x: dp(10), centerY: 0.5 });
    this.addChild(this.text, { left: dp(45), right: dp(10), centerY: 0.5 });
    this.text.whenChanged(["height"], () => this.resize());
  }

  set errorText(text: string) {
    this.show(text, Glyph.ICON_EXCLAMATION_SIGN, 0xff0000);
  }

  set successText(text: string) {
    this.show(text, Glyph.ICON_OK_SIGN, 0x00aa00);
  }

  private show(text: string, glyph: string, color: number): void {
    this.text.value = text;
    this.icon.type = glyph;
    this.icon.color = color;
    this.resize();
  }

  private resize(): void {
    const { text } = this;
    this.visible = text.value !== "";
    this.height = this.visible ? Math.max(LEAST_HEIGHT, text.height + MARGIN) : 0;
  }
}
