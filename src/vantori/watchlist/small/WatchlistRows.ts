import { dp } from "app/style/Styles";
import { ImageType } from "store/api/util/ImageType";
import { EntitlementExpiryBadge } from "store/view/display/EntitlementExpiryBadge";
import { SmallItemRowView } from "store/view/small/SmallItemRowView";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import type { Changed } from "zui/core/Node";

const look = forBuild({
  phone: { poster: [58, 87], tile: [112, 80], margin: 10, space: 10, badge: 26, line: 1 },
  tablet: { poster: [151, 85], tile: [151, 85], margin: 16, space: 28, badge: 35, line: 0.5 },
} as const);
const MARGIN = dp(look.margin);
const SPACE = dp(look.space);

export class WatchlistBookmarkView extends SmallItemRowView {
  protected override readonly badgeSize: number = look.badge;

  constructor() {
    super();
    set(this.image, { x: MARGIN, y: SPACE });
    const [line, lineBelow] = this.keylines;
    set(line!, { left: MARGIN, right: MARGIN, alpha: look.line });
    lineBelow!.visible = false;
    this.label.right = this.itemInfo.right = 3 * MARGIN;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.parent) this.keylines[0]!.visible = this.index > 0;
  }

  protected override pictureSize(shape: ImageType): readonly [width: number, height: number] {
    return shape === ImageType.Poster2x3 ? look.poster : look.tile;
  }

  protected override placeParts(): void {
    const { image, label, itemInfo } = this;
    label.left = itemInfo.left = image.x + image.width + MARGIN;
    label.y = image.y;
    itemInfo.y = label.y + label.height + dp(2);
    this.height = image.y + image.height + SPACE;
  }
}

/** A row that also says how long the user may still watch the item. */
export class WatchlistEntitlementView extends WatchlistBookmarkView {
  private readonly expiry = this.addChild(new EntitlementExpiryBadge(), { height: dp(15) });

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.data) this.expiry.item = this.data;
  }

  protected override placeParts(): void {
    super.placeParts();
    const { expiry, itemInfo } = this;
    set(expiry, { x: itemInfo.left!, y: itemInfo.y + itemInfo.height + dp(2) });
    this.height = Math.max(this.height, expiry.y + expiry.height + SPACE);
  }
}
