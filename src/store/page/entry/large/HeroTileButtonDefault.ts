import { dp } from "app/style/Styles";
import { TShow } from "store/api/item/TShow";
import { Texts } from "vantori/style/Texts";
import { VantoriPackshotButton } from "vantori/view/control/packshot/VantoriPackshotButton";
import { Text } from "zui/display/Text";

const BAND = dp(28);
const MARGIN = dp(10);

/** The tile that leads a row. Below its picture it says how many seasons of a show there are. */
export class HeroTileButtonDefault extends VantoriPackshotButton {
  private info: Text | null = null;

  protected override get pictureHeight(): number {
    return super.pictureHeight - (this.seasons === null ? 0 : BAND);
  }

  protected override showItem(): void {
    super.showItem();
    const { seasons, pictureHeight } = this;
    if (seasons !== null) this.info ??= this.addChild(Texts.white(Texts.body(new Text())), { x: MARGIN });
    if (!this.info) return;
    this.info.value = seasons === null ? "" : `${seasons} Seasons Available`;
    this.info.y = pictureHeight + Math.round((BAND - this.info.size) / 2);
  }

  private get seasons(): number | null {
    return this.data instanceof TShow ? this.data.seasonCount : null;
  }
}

/** The tile that leads a row of blocks, without a line about seasons. */
export class HeroBlockButton extends VantoriPackshotButton {}
