import { dp } from "app/style/Styles";
import { ItemFormatter } from "store/api/item/ItemFormatter";
import { Items } from "store/api/item/Items";
import { ItemType } from "store/api/item/ItemType";
import type { TItem } from "store/api/item/TItem";
import { ImageResolver } from "store/api/util/ImageResolver";
import { ImageType } from "store/api/util/ImageType";
import { addKeyline } from "store/style/Rectangles";
import { personal } from "store/view/control/personal";
import { ground, PackshotImage } from "store/view/control/packshot/PackshotImage";
import { SmallRowView } from "store/view/small/SmallRowView";
import { Texts } from "vantori/style/Texts";
import { forBuild } from "ztask/target/Param";
import type { Changed } from "zui/core/Node";
import { AssetDisplay } from "zui/display/AssetDisplay";
import { Text } from "zui/display/Text";

const MARGIN = dp(10);

/** An item with its picture, its title and a line about it. */
export class SmallItemRowView extends personal(SmallRowView) {
  declare data: TItem | null;
  protected readonly image = this.addChild(new PackshotImage(ground), { x: MARGIN });
  protected readonly badgeSize: number = 35;
  protected readonly itemInfo = this.addChild(Texts.h3_1(new Text()), { right: 3 * MARGIN });
  /** The lines above and below the row. The lower one coincides with the next row's upper one. */
  protected readonly keylines = [{ top: 0 }, { bottom: -1 }].map((place) =>
    addKeyline(this, 0xffffff, { height: 1, right: MARGIN, ...place }),
  );
  private resumeIcon: AssetDisplay | null = null;

  constructor() {
    super();
    const { label } = this;
    // The letters slant, since a slanted text would shift its lines against each other.
    Texts.skew(Texts.h3(label), false).italic = forBuild({ phone: true, tablet: false });
    label.centerY = null;
    label.right = 3 * MARGIN;
    label.whenChanged(["height"], () => this.placeParts());
    this.icon.right = dp(9);
    this.itemInfo.truncate("");
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.data) this.showItem();
    if (changed.data || changed.width) this.showPicture();
  }

  private showItem(): void {
    const { data, label, itemInfo } = this;
    label.truncate(data?.title ?? "", 2);
    itemInfo.value = ItemFormatter.formatSubline(data);
    itemInfo.visible = data?.type !== ItemType.Show;
  }

  protected pictureSize(shape: ImageType): readonly [width: number, height: number] {
    const wide = Math.round(Math.min(0.4 * this.width, 150));
    return shape === ImageType.Poster2x3 ? [58, 87] : [wide, Math.round(wide / 1.7)];
  }

  /** Places the texts beside the picture, whose size is known by now. */
  protected placeParts(): void {
    const { image, label, itemInfo } = this;
    for (const part of [label, itemInfo, ...this.keylines]) part.left = 2 * MARGIN + image.width;
    label.y = Math.floor((dp(8) / 88) * image.height);
    itemInfo.y = label.y + label.height + dp(2);
    this.height = image.height + MARGIN;
  }

  private showPicture(): void {
    const { data, image } = this;
    const shape = ItemFormatter.getImageType(data);
    const [width, height] = this.pictureSize(shape);
    image.width = width;
    image.height = height;
    image.url = Items.isNotNull(data) ? ImageResolver.resolveImageUrl(data, [shape], width, height) : "";
    this.placeParts();
    this.showProfile();
  }

  protected override showProfile(): void {
    const { image, badgeSize } = this;
    const hasBegun = Items.hasResumePosition(this.data);
    if (hasBegun && !this.resumeIcon) {
      this.resumeIcon = this.addChild(new AssetDisplay("badge-resume.png"));
      this.resumeIcon.scaleX = this.resumeIcon.scaleY = badgeSize / this.resumeIcon.width;
    }
    if (!this.resumeIcon) return;
    this.resumeIcon.visible = hasBegun;
    this.resumeIcon.x = image.x + image.width - badgeSize;
    this.resumeIcon.y = image.y + image.height - badgeSize;
  }
}
