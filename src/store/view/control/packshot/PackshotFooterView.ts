import { dp } from "app/style/Styles";
import type { TItem } from "store/api/item/TItem";
import { ImageResolver } from "store/api/util/ImageResolver";
import { ImageTone, ImageType } from "store/api/util/ImageType";
import { Texts } from "vantori/style/Texts";
import { forBuild } from "ztask/target/Param";
import { pictureStyle } from "zui/display/pictureStyle";
import { Text } from "zui/display/Text";

const SIGN = { x: dp(8), width: dp(64), height: dp(21) };
const tone = forBuild({ phone: ImageTone.Black as ImageTone, tablet: ImageTone.White });

/**
 * The background of a phone's tile, which draws its footer: white with a keyline, and the sign of the item's
 * classification. Without a sign it is "", and the class `packshot-footer` draws the footer.
 */
export function footerBackground(item: TItem, height: number): string {
  const sign = signStyle(item, `bottom ${(height - SIGN.height) / 2}px`);
  if (!sign) return "";
  return `linear-gradient(#dbdad9 0 0) 0 100% / 100% 1px no-repeat,
    linear-gradient(rgb(255 255 255 / 60%) 0 0), ${sign}, #fff`;
}

/** A tablet's footer: a shade over the ground, with the title behind the item's sign. */
export class PackshotFooterView extends Text {
  constructor() {
    super();
    this.autoSize = false;
    this.multiline = true; // its box is given
    const { style } = this.element;
    style.boxSizing = "border-box";
    style.textOverflow = "ellipsis";
    style.paddingRight = `${dp(34)}px`;
    Texts.h3(this);
  }

  /** Shows the item's sign and title, on a line as high as the footer. */
  show(item: TItem, height: number): void {
    const { style } = this.element;
    const sign = signStyle(item, "top 50%");
    style.background = `${sign ? `${sign}, ` : ""}linear-gradient(rgb(0 0 0 / 30%) 0 0)`;
    const titleX = !sign ? 10 : item.classification!.title.length > 2 ? 72 : 46;
    style.paddingLeft = `${dp(titleX)}px`;
    this.height = height;
    this.leading = height - this.size;
    this.value = item.title;
  }
}

/** The sign of an item's classification as a layer of a background, null where it has none. */
function signStyle({ classification }: TItem, y: string): string | null {
  const url =
    classification &&
    ImageResolver.resolveImageUrl(classification, [ImageType.Icon(tone)], SIGN.width, SIGN.height, "left");
  if (!url || url === ImageResolver.defaultAssetUrl()) return null;
  const picture = pictureStyle(url);
  return picture && `${picture} left ${SIGN.x}px ${y} / ${SIGN.width}px ${SIGN.height}px no-repeat`;
}
