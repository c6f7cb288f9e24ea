import { dp } from "app/style/Styles";
import { Items } from "store/api/item/Items";
import type { TItem } from "store/api/item/TItem";
import { ImageResolver } from "store/api/util/ImageResolver";
import { ImageType } from "store/api/util/ImageType";
import type { MaintainDisplayWidth } from "store/detail/v2/behaviour/VisibleChildrenVerticalLayout";
import type { Hideable } from "store/detail/v2/view/Hideable";
import { PackshotImage } from "store/view/control/packshot/PackshotImage";
import { forBuild } from "ztask/target/Param";
import { DataComponent } from "zui/core/DataComponent";

const sizes = forBuild({
  phone: {
    poster: { width: dp(95), height: dp(142) },
    block: { width: dp(135), height: dp(101) },
    tile: { width: dp(135), height: dp(78) },
  },
  tablet: {
    poster: { width: dp(123), height: dp(184) },
    block: { width: dp(184), height: dp(138) },
    tile: { width: dp(184), height: dp(104) },
  },
});

/** An item's small picture, in the shape of its tiles. */
export class ItemImageView extends DataComponent implements Hideable, MaintainDisplayWidth {
  declare data: TItem | null;
  readonly maintainsWidth = true;
  private readonly image = this.addChild(new PackshotImage(), { all: 0 });

  constructor() {
    super();
    Object.assign(this, sizes.tile);
  }

  willDisplayForItem(item: TItem): boolean {
    return Items.isNotNull(item) && pictureOf(item) !== ImageResolver.defaultAssetUrl();
  }

  protected override updateData(item: TItem): void {
    if (!this.willDisplayForItem(item)) {
      this.image.url = "";
      return;
    }
    const { width, height } = Object.assign(this, sizeOf(item));
    this.image.url = pictureOf(item, width, height);
  }
}

function sizeOf({ type }: TItem): { width: number; height: number } {
  const shape = ImageResolver.getImageTypeForItemType(type);
  if (shape === ImageType.Poster2x3) return sizes.poster;
  return shape === ImageType.Block4x3 ? sizes.block : sizes.tile;
}

function pictureOf(item: TItem, width = -1, height = -1): string {
  const shape = ImageResolver.getImageTypeForItemType(item.type);
  return ImageResolver.resolveImageUrl(item, [shape], width, height, "center", "top");
}
