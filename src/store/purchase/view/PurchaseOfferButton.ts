import { dp } from "app/style/Styles";
import type { TOffer } from "store/api/item/offer/TOffer";
import { OfferOwnership } from "store/api/item/offer/TOfferRights";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import { ToggleDataButton } from "store/view/control/ToggleDataButton";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import type { Changed } from "zui/core/Node";
import { Color } from "zui/display/Color";
import { Text } from "zui/display/Text";

const look = forBuild({
  phone: {
    type: { left: 10, centerY: 0.5 },
    price: { right: 10, centerY: 0.5 },
    priceStyle: Texts.h4,
    size: { left: 1, right: 1, height: 38 },
  },
  tablet: {
    type: { centerX: 0.5, top: 10 },
    price: { centerX: 0.5, bottom: 7 },
    priceStyle: Texts.h2,
    size: { width: dp(109), height: dp(68) },
  },
});
const resting = { fill: new Color(0xffffff), type: 0x333333, price: 0x666666 };
const chosen = { fill: new Color(0x4d4d4d), type: 0xffffff, price: 0xe6e6e6 };

/** One of an item's offers, checked while it is the chosen one. */
export class PurchaseOfferButton extends ToggleDataButton {
  declare data: TOffer | null;
  private readonly type = this.addChild(Texts.medium(new Text()), { ...look.type, enabled: false });
  private readonly price = this.addChild(look.priceStyle(new Text()), { ...look.price, enabled: false });

  constructor() {
    super();
    set<PurchaseOfferButton>(this, look.size);
    this.role = "radio";
    this.toggleOnAction = false;
    this.draw();
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.checked) this.draw();
  }

  protected override tellState(): void {
    this.setAttribute("aria-checked", String(this.checked));
  }

  protected override updateData({ ownership, format, displayPrice }: TOffer): void {
    this.type.value = `${ownershipLabel(ownership)} ${format?.name.slice(0, 2) ?? ""}`.trim();
    this.price.value = displayPrice;
  }

  private draw(): void {
    const { fill, type, price } = this.checked ? chosen : resting;
    this.fill = fill;
    this.type.color = type;
    this.price.color = price;
  }
}

function ownershipLabel(ownership: OfferOwnership): string {
  if (ownership === OfferOwnership.Buy) return LocaleStrings.get("offer-button-buy");
  return ownership === OfferOwnership.Rent ? LocaleStrings.get("offer-button-rent") : ownership.name;
}
