import { PurchaseRequest } from "store/api/commerce/PurchaseRequest";
import type { TReceipt } from "store/api/commerce/TReceipt";
import { OfferRightsGrouper } from "store/api/item/offer/OfferRightsGrouper";
import { TOffer } from "store/api/item/offer/TOffer";
import { OfferOwnership } from "store/api/item/offer/TOfferRights";
import type { TItem } from "store/api/item/TItem";
import { Signal0 } from "zsignal/Signal";

/** One visit to the till: the user's choices, and in the end the receipt. */
export class Checkout extends PurchaseRequest {
  readonly paid = new Signal0();
  receipt: TReceipt | null = null;

  /** @param offerId the offer that the user comes for */
  constructor(item: TItem, offerId?: string) {
    super(item, findOffer(item, offerId));
  }

  /** Updates the offer, which may have a new price by now, or belong to the user already. */
  refresh(): void {
    this.offer = findOffer(this.entity, this.offer.id);
  }

  /** Takes the receipt if it is for this checkout's item and offer. */
  accept(receipt: TReceipt): boolean {
    if (receipt.entity?.id !== this.entity.id || receipt.offer?.id !== this.offer.id) return false;
    this.receipt = receipt;
    this.paid.dispatch();
    return true;
  }
}

/** The offer with the id, or else the item's first offer. */
function findOffer(item: TItem, offerId?: string): TOffer {
  const offers = offersOf(item);
  return offers.find(({ id }) => id === offerId) ?? offers[0] ?? TOffer.NULL;
}

/** The item's offers for the user: the free ones, then those to rent, then those to buy. */
export function offersOf(item: TItem): TOffer[] {
  const { Free, Rent, Buy } = OfferOwnership;
  return [Free, Rent, Buy]
    .flatMap((ownership) => OfferRightsGrouper.getOffersByOwnership(item, ownership))
    .filter((offer) => offer instanceof TOffer);
}
