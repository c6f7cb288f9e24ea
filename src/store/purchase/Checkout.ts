import { PurchaseRequest } from "store/api/commerce/PurchaseRequest";
import type { TReceipt } from "store/api/commerce/TReceipt";
import { OfferRightsGrouper } from "store/api/item/offer/OfferRightsGrouper";
import { TOffer } from "store/api/item/offer/TOffer";
import { OfferOwnership } from "store/api/item/offer/TOfferRights";
import type { TItem } from "store/api/item/TItem";
import { Signal0 } from "zsignal/Signal";

/** One visit to the till: what the user chooses there, and in the end the receipt. */
export class Checkout extends PurchaseRequest {
  readonly paid = new Signal0();
  receipt: TReceipt | null = null;

  /** @param offerId the offer that the user comes for. Where the item has no such offer, it is the first. */
  constructor(item: TItem, offerId?: string) {
    const offers = offersOf(item);
    super(item, offers.find(({ id }) => id === offerId) ?? offers[0] ?? TOffer.NULL);
  }

  /** Takes the receipt if it is for what was chosen here. */
  accept(receipt: TReceipt): boolean {
    if (receipt.entity?.id !== this.entity.id || receipt.offer?.id !== this.offer.id) return false;
    this.receipt = receipt;
    this.paid.dispatch();
    return true;
  }
}

/** What the user can take of an item: what is free, then to rent, then to buy. */
export function offersOf(item: TItem): TOffer[] {
  const { Free, Rent, Buy } = OfferOwnership;
  return [Free, Rent, Buy]
    .flatMap((ownership) => OfferRightsGrouper.getOffersByOwnership(item, ownership))
    .filter((offer) => offer instanceof TOffer);
}
