import { dp } from "app/style/Styles";
import type { ItemType } from "store/api/item/ItemType";
import { ImageResolver } from "store/api/util/ImageResolver";
import { ImageType } from "store/api/util/ImageType";
import { ItemButtonBaseMobile } from "store/page/entry/mobile/ItemButtonBaseMobile";
import { SingleRowCarouselMobile } from "store/page/entry/mobile/SingleRowCarouselMobile";

const INSET = dp(16);

/** The row of recommended items on a phone's page. */
export class RecommendedItemsCarouselMobile extends SingleRowCarouselMobile {
  constructor() {
    super(shapeOf(ImageType.Tile16x9));
    this.layout.paddingLeft = this.layout.paddingRight = INSET;
  }

  /** Gives the tiles the shape for items of this type. */
  suit(type: ItemType): void {
    this.takeShape(shapeOf(ImageResolver.getImageTypeForItemType(type)));
  }
}

function shapeOf(imageType: ImageType) {
  const ratio = imageType === ImageType.Tile16x9 ? 16 / 9 : imageType === ImageType.Poster2x3 ? 2 / 3 : 1;
  return { tile: ItemButtonBaseMobile, imageType, ratio, portrait: 3, landscape: 5 };
}
