import { ThemeDefault } from "store/style/ThemeDefault";
import { LinkButtonDefault } from "store/view/control/packshot/LinkButtonDefault";

/** A tile that shows its item's title, and never a picture. */
export class TitleTextButtonDefault extends LinkButtonDefault {
  protected override showItem(): void {
    this.showTitle(ThemeDefault.componentGradient);
  }
}
