import { PurchaseRequest } from "store/api/commerce/PurchaseRequest";
import type { TReceipt } from "store/api/commerce/TReceipt";
import { OfferRightsGrouper } from "store/api/item/offer/OfferRightsGrouper";
import { TOffer } from "store/api/item/offer/TOffer";
import { OfferOwnership } from "store/api/item/offer/TOfferRights";
import type { TItem } from "store/api/item/TItem";
import { Signal0 } from "zsignal/Signal";

/** One checkout: the user's choices, and in the end the receipt. */
export class Checkout extends PurchaseRequest {
  readonly paid = new Signal0();
  receipt: TReceipt | null = null;

  /** @param offerId the offer that the user has chosen, by default the best that costs no more than the first one */
  constructor(
    item: TItem,
    private offerId?: string,
  ) {
    super(item, TOffer.NULL);
    this.refresh();
  }

  choose({ id }: TOffer): void {
    this.offerId = id;
    this.refresh();
  }

  /** Updates the offer, which may have a new price by now. Where it has gone, none is chosen in its place. */
  refresh(): void {
    const offers = offersOf(this.entity);
    this.offerId ??= offers.filter(({ price }) => price <= offers[0]!.price).at(-1)?.id;
    this.offer = offers.find(({ id }) => id === this.offerId) ?? TOffer.NULL;
  }

  /** Takes the receipt if it is for this checkout's item and offer. */
  accept(receipt: TReceipt): boolean {
    if (receipt.entity?.id !== this.entity.id || receipt.offer?.id !== this.offerId) return false;
    this.receipt = receipt;
    this.paid.dispatch();
    return true;
  }
}

/** The item's offers for the user: the free ones, then those to rent, then those to buy. */
export function offersOf(item: TItem): TOffer[] {
  const { Free, Rent, Buy } = OfferOwnership;
  return [Free, Rent, Buy]
    .flatMap((ownership) => OfferRightsGrouper.getOffersByOwnership(item, ownership))
    .filter((offer) => offer instanceof TOffer);
}
