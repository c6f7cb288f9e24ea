import type { ItemType } from "store/api/item/ItemType";
import { ImageResolver } from "store/api/util/ImageResolver";
import { ImageType } from "store/api/util/ImageType";
import { OverlayPackshotButton } from "store/detail/overlay/common/OverlayPackshotButton";
import { packshotSizes } from "store/page/entry/large/packshotSizes";
import { createItemLayout, PagedCarousel } from "store/view/container/PagedCarousel";

const { poster, tile, gap } = packshotSizes;

/** The row of recommended items on a tablet's page. */
export class RecommendedItemsCarousel extends PagedCarousel {
  constructor() {
    super(OverlayPackshotButton);
  }

  /** Gives the tiles the shape for items of this type. */
  suit(type: ItemType): void {
    const shape = ImageResolver.getImageTypeForItemType(type);
    const { width: cellWidth, height: cellHeight } = shape === ImageType.Poster2x3 ? poster : tile;
    this.imageType = shape;
    this.layout = createItemLayout({ cellWidth, cellHeight, spacingX: gap, padding: gap / 2 });
    this.height = cellHeight + gap;
  }
}
