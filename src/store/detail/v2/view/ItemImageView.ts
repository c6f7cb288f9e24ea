import { dp } from "app/style/Styles";
import type { TItem } from "store/api/item/TItem";
import { ImageResolver } from "store/api/util/ImageResolver";
import type { MaintainDisplayWidth } from "store/detail/v2/behaviour/VisibleChildrenVerticalLayout";
import { type ImageSizes, sizeIn } from "store/detail/v2/view/ImageSizes";
import { PlayableImageView } from "store/detail/v2/view/PlayableImageView";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";

const defaultSizes: ImageSizes = forBuild({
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
export class ItemImageView extends PlayableImageView implements MaintainDisplayWidth {
  readonly maintainsWidth = true;

  constructor(
    plays = false,
    private readonly sizes = defaultSizes,
  ) {
    super("-30x30", plays);
    set<ItemImageView>(this, sizes.tile);
  }

  protected override updateData(item: TItem): void {
    super.updateData(item);
    set<ItemImageView>(this, sizeIn(this.sizes, ImageResolver.getImageTypeForItemType(item.type)));
  }

  protected override resolvePicture(item: TItem, width = -1, height = -1): string {
    const shape = ImageResolver.getImageTypeForItemType(item.type);
    return ImageResolver.resolveImageUrl(item, [shape], width, height, "center", "top");
  }
}
