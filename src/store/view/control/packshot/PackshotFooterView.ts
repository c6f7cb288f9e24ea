import { dp } from "app/style/Styles";
import type { TItem } from "store/api/item/TItem";
import { ImageResolver } from "store/api/util/ImageResolver";
import { ImageTone, ImageType } from "store/api/util/ImageType";
import { Texts } from "vantori/style/Texts";
import { forBuild } from "ztask/target/Param";
import { pictureStyle } from "zui/display/pictureStyle";
import { Text } from "zui/display/Text";

const SIGN = { x: dp(8), width: dp(64), height: dp(21) };

/** A phone's footer is white, and its sign faint; a tablet's is a shade over the ground, with the title behind the sign. */
const look = forBuild({
  phone: {
    tone: ImageTone.Black,
    veil: "linear-gradient(rgb(255 255 255 / 60%) 0 0), ",
    ground: "#fff",
    keyline: "inset 0 -1px #dbdad9",
    hasTitle: false,
  },
  tablet: {
    tone: ImageTone.White,
    veil: "",
    ground: "rgb(0 0 0 / 30%)",
    keyline: "",
    hasTitle: true,
  },
});

/** The strip at the foot of a tile: one page element, however much it shows. */
export class PackshotFooterView extends Text {
  constructor() {
    super();
    this.autoSize = false;
    this.multiline = true; // its box is given
    const { style } = this.element;
    style.boxShadow = look.keyline;
    style.boxSizing = "border-box";
    style.textOverflow = "ellipsis";
    if (!look.hasTitle) return;
    Texts.h3(this);
    style.paddingRight = `${dp(34)}px`;
  }

  /** Shows what there is to say of an item, on a line as high as the footer. */
  show({ classification, title }: TItem, height: number): void {
    const { style } = this.element;
    const url =
      classification &&
      ImageResolver.resolveImageUrl(
        classification,
        [ImageType.Icon(look.tone)],
        SIGN.width,
        SIGN.height,
        "left",
      );
    const sign = url && url !== ImageResolver.defaultAssetUrl() ? url : null;
    const picture =
      sign &&
      `${look.veil}${pictureStyle(sign)} ${SIGN.x}px 50% / ${SIGN.width}px ${SIGN.height}px no-repeat `;
    style.background = `${picture ?? ""}${look.ground}`;
    this.height = height;
    if (!look.hasTitle) return;
    style.paddingLeft = `${sign ? SIGN.x + SIGN.width : dp(10)}px`;
    this.leading = height - this.size;
    this.value = title;
  }
}
