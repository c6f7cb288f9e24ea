import { dp } from "app/style/Styles";
import { ItemFormatter } from "store/api/item/ItemFormatter";
import { OfferDelivery } from "store/api/item/offer/TOfferRights";
import type { TItem } from "store/api/item/TItem";
import { TimePrecision } from "store/api/util/DateFormatter";
import { Icon as Glyph } from "store/style/Icon";
import { Icon } from "store/view/Icon";
import { Texts } from "vantori/style/Texts";
import { Rectangle } from "zui/display/Rectangle";
import { Text } from "zui/display/Text";

const SIZE = dp(16);

/** How long the user may still watch an item; empty where that has no end. */
export class EntitlementExpiryBadge extends Rectangle {
  protected readonly icon = this.addChild(new Icon(Glyph.ICON_CLOCK, SIZE), { centerY: 0.5, visible: false });
  protected readonly title = this.addChild(Texts.white(Texts.small(new Text())), {
    x: SIZE + 3,
    centerY: 0.5,
  });
  private shown: TItem | null = null;

  constructor() {
    super();
    this.width = this.height = SIZE;
    const { title } = this;
    title.whenChanged(["width"], () => (this.width = title.x + title.width));
  }

  get item(): TItem | null {
    return this.shown;
  }

  set item(item: TItem | null) {
    if (item === this.shown) return;
    this.shown = item;
    this.updateItem();
  }

  /** Calculates the remaining time anew. */
  updateItem(): void {
    const expiry = ItemFormatter.formatRightsExpiry(this.shown, TimePrecision.Month, OfferDelivery.Stream);
    this.title.value = expiry;
    this.icon.visible = expiry !== "";
  }
}
