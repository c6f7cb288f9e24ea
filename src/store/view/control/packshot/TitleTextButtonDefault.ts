import { ThemeDefault } from "store/style/ThemeDefault";
import { LinkButtonDefault } from "store/view/control/packshot/LinkButtonDefault";

/** Shows the title of whatever it gets, and never a picture. */
export class TitleTextButtonDefault extends LinkButtonDefault {
  protected override showItem(): void {
    this.showTitle(ThemeDefault.componentGradient);
  }
}
