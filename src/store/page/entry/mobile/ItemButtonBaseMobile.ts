import { dp } from "app/style/Styles";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { ItemFormatter } from "store/api/item/ItemFormatter";
import { Items } from "store/api/item/Items";
import type { TItem } from "store/api/item/TItem";
import { ImageResolver } from "store/api/util/ImageResolver";
import { ImageType } from "store/api/util/ImageType";
import type { AdaptablePackshot } from "store/view/control/packshot/AdaptablePackshot";
import { Texts } from "vantori/style/Texts";
import type { Changed } from "zui/core/Node";
import { Image } from "zui/display/Image";
import { ScaleMode } from "zui/display/ScaleMode";

const TITLE_GAP = dp(8);

/** A phone's tile is its picture; the title stands below it, outside its box. */
export class ItemButtonBaseMobile extends TouchDataButton implements AdaptablePackshot {
  declare data: TItem | null;
  imageType: ImageType | null = null;
  protected readonly image = this.addChild(new Image(), {
    all: 0,
    autoSize: false,
    scaleMode: ScaleMode.FILL,
  });

  constructor() {
    super();
    Texts.color1(Texts.small(this.label));
  }

  setFixedSize(width: number, height: number): void {
    this.width = width;
    this.height = height;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    const { data, label, image, width, height } = this;
    if (changed.width) label.width = width;
    if (changed.height) label.y = height + TITLE_GAP;
    if (!(changed.data || changed.width || changed.height) || width <= 0) return;
    label.truncate(data?.title ?? "", 2);
    image.url = Items.isNotNull(data) ? this.getImageUrl(data) : "";
  }

  private getImageUrl(item: TItem): string {
    const shape = this.imageType ?? ItemFormatter.getImageType(item);
    return ImageResolver.resolveImageUrl(item, [shape], this.width, this.height);
  }
}

export class ItemPosterButtonMobile extends ItemButtonBaseMobile {
  override imageType: ImageType | null = ImageType.Poster2x3;
}

export class ItemBlockButtonMobile extends ItemButtonBaseMobile {
  override imageType: ImageType | null = ImageType.Block4x3;
}

/** Also says that the user has begun to watch. */
export class ItemTileButtonMobile extends ItemButtonBaseMobile {
  override imageType: ImageType | null = ImageType.Tile16x9;
}
