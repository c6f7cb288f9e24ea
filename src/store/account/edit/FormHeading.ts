import { dp } from "app/style/Styles";
import { MARGIN } from "store/account/edit/AccountForm";
import { BRAND } from "store/style/Colors";
import { Texts } from "vantori/style/Texts";
import { forBuild } from "ztask/target/Param";
import { DataComponent } from "zui/core/DataComponent";
import { Color } from "zui/display/Color";
import { Rectangle } from "zui/display/Rectangle";
import { Text } from "zui/display/Text";

/** Below this width the band takes more of the line, so that the longest heading fits. */
const USUAL_WIDTH = dp(360);

/** Names a form: on phones on a slanted band, on tablets over a line. */
export class FormHeading extends DataComponent {
  constructor(heading: string, note: string) {
    super();
    this.left = this.right = 0;
    const title = new Text();
    const aside = Texts.b1(new Text());
    forBuild({
      phone: () => {
        this.height = dp(note ? 90 : 70);
        const band = this.addChild(new Rectangle(), { left: -30, height: dp(60) });
        band.fill = new Color(BRAND, 0.4);
        band.element.style.transform = "skewX(-20deg)";
        this.addChild(Texts.h2(title), { left: MARGIN, y: dp(15), bold: true });
        this.addChild(aside, { x: MARGIN, y: dp(68) });
        this.whenChanged(["width"], () => {
          band.right = this.width < USUAL_WIDTH ? 16 : 50;
          title.right = band.right + 8;
        });
      },
      tablet: () => {
        this.height = dp(35);
        this.addChild(Texts.h3(title), { left: MARGIN, right: dp(300), bold: true });
        this.addChild(aside, { right: MARGIN, y: 4 });
      },
    })();
    Texts.white(aside).value = note;
    if (heading) title.heading = forBuild({ phone: 1, tablet: 2 }); // a tablet's panel has a heading above this one
    title.truncate(heading);
  }
}
