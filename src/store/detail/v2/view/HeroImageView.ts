import type { TItem } from "store/api/item/TItem";
import { ImageResolver } from "store/api/util/ImageResolver";
import { ImageType } from "store/api/util/ImageType";
import { isTurnedPhone } from "store/detail/v2/view/isTurnedPhone";
import { PlayableImageView } from "store/detail/v2/view/PlayableImageView";
import { hook } from "zui/core/observed";

const RATIO = 1.78;

/** The large picture across the top of an item's page. */
export class HeroImageView extends PlayableImageView {
  static {
    hook(this, "width", { after: (hero) => (hero.height = Math.round(hero.width / RATIO)) });
  }

  constructor() {
    super("");
  }

  override willDisplayForItem(item: TItem): boolean {
    return !isTurnedPhone() && super.willDisplayForItem(item);
  }

  protected override resolvePicture(item: TItem, width = -1, height = -1): string {
    return ImageResolver.resolveImageUrl(item, [ImageType.Tile16x9], width, height, "center", "middle");
  }
}
