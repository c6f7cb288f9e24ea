import { dp } from "app/style/Styles";
import { ItemFormatter } from "store/api/item/ItemFormatter";
import { Items } from "store/api/item/Items";
import { ItemType } from "store/api/item/ItemType";
import type { TItem } from "store/api/item/TItem";
import { ImageResolver } from "store/api/util/ImageResolver";
import type { ImageType } from "store/api/util/ImageType";
import { sizeIn } from "store/detail/v2/view/ImageSizes";
import { BRAND } from "store/style/Colors";
import { personal } from "store/view/control/personal";
import { PackshotImage } from "store/view/control/packshot/PackshotImage";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import { DataComponent } from "zui/core/DataComponent";
import type { Changed } from "zui/core/Node";
import { AssetDisplay } from "zui/display/AssetDisplay";
import { Color } from "zui/display/Color";

const sizes = forBuild({
  phone: {
    poster: { width: dp(76), height: dp(114) },
    tile: { width: dp(135), height: dp(75) },
    block: { width: dp(87), height: dp(65) },
  },
  tablet: {
    poster: { width: dp(100), height: dp(150) },
    tile: { width: dp(151), height: dp(85) },
    block: { width: dp(150), height: dp(113) },
  },
});
const blank = new Color(BRAND, 0.9);

export const previewSizeOf = (shape: ImageType) => sizeIn(sizes, shape);

/** The small picture of an item among others, with a badge where the user may watch it. */
export class ItemPreviewImageView extends personal(DataComponent) {
  declare data: TItem | null;
  private readonly image = this.addChild(new PackshotImage(blank), { all: 0 });
  private badge: AssetDisplay | null = null;

  constructor() {
    super();
    set<ItemPreviewImageView>(this, sizes.tile);
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.data) this.showItem();
  }

  private showItem(): void {
    const { data, image } = this;
    const shape = ItemFormatter.getImageType(data);
    const { width, height } = set<ItemPreviewImageView>(this, previewSizeOf(shape));
    image.url = Items.isNotNull(data)
      ? ImageResolver.resolveImageUrl(data, [shape], width, height, "center", "top")
      : "";
    this.showProfile();
  }

  protected override showProfile(): void {
    const uri = badgeOf(this.data);
    if (uri) {
      this.badge ??= this.addChild(new AssetDisplay(uri), { centerX: 1, centerY: 1 });
      if (this.badge.assetURI !== uri) this.badge.setURI(uri);
    }
    if (this.badge) this.badge.visible = uri !== null;
  }
}

function badgeOf(item: TItem | null): string | null {
  const isTrailer = item?.type === ItemType.Trailer;
  if (Items.isNull(item) || !(isTrailer || item.session?.isPlayable)) return null;
  return !isTrailer && Items.hasResumePosition(item) ? "badge-resume-30x30.png" : "badge-play-30x30.png";
}
