import { TOfferRights } from "store/api/item/offer/TOfferRights";
import { enumeration, type EnumOf } from "zcore/Enum";
import { set } from "zcore/set";

export const OfferAvailability = enumeration({ Available: null, ComingSoon: null });
export type OfferAvailability = EnumOf<typeof OfferAvailability>;

/** Rights that a user can get, with their price and the time in which they are offered. */
export class TOffer extends TOfferRights {
  static override readonly NULL: TOffer = set(new TOffer(null, "null-offer"), {
    startDate: new Date(),
    endDate: new Date(),
  });

  price = 0;
  /** The code of the price's currency; empty for the store's own. */
  currency = "";
  /** With the currency's sign. */
  displayPrice = "";
  description = "";
  startDate: Date | null = null;
  endDate: Date | null = null;
  playbackDeviceTypes: string[] = [];
  /** The subscription that brings the offer; empty when it needs none. */
  subscriptionCode = "";
  availability: OfferAvailability | null = null;

  isActive(now = Date.now()): boolean {
    return (this.startDate?.getTime() ?? now) <= now && now <= (this.endDate?.getTime() ?? now);
  }
}
