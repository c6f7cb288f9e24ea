import type { TCreditCard } from "store/api/commerce/TCreditCard";
import type { TPaymentMethod } from "store/api/commerce/TPaymentMethod";
import type { TWallet } from "store/api/commerce/TWallet";
import { OfferUtil } from "store/api/item/offer/OfferRightsUtil";
import type { TOffer } from "store/api/item/offer/TOffer";
import type { TItem } from "store/api/item/TItem";
import { Currencies } from "store/api/util/Currencies";

export interface Payment {
  /** Null for a free offer, until the purchase finds the wallet. The purchase saves a new card before it pays. */
  paymentMethod: TPaymentMethod | null;
  readonly amount: number;
}

/** An offer and how it is paid. The views of a checkout share one request, and write the user's choices into it. */
export class PurchaseRequest {
  constructor(
    readonly entity: TItem,
    public offer: TOffer,
    public purchasePayments: readonly Payment[] = [],
  ) {}
}

export const PurchaseRequestBuilder = {
  /** The wallet pays what it can and the card the rest, reckoned in whole cents. */
  build(item: TItem, offer: TOffer, card: TCreditCard | null, wallet: TWallet | null): PurchaseRequest {
    const free = OfferUtil.isFreeEntitlementOffer(offer);
    const payments: Payment[] = [];
    const paid = wallet ? creditFor(offer, wallet) : 0;
    const remaining = toCents(offer.price) - paid;
    if (wallet && (paid > 0 || remaining === 0)) payments.push({ paymentMethod: wallet, amount: paid / 100 });
    if (card && remaining > 0) payments.push({ paymentMethod: card, amount: remaining / 100 });
    if (free && !card && !wallet) payments.push({ paymentMethod: null, amount: 0 });
    return new PurchaseRequest(item, offer, payments);
  },
};

/** What the wallet can pay of the offer's price, in cents. Its credit buys nothing in another currency. */
export function creditFor({ price, currency }: TOffer, { credit }: TWallet): number {
  return Currencies.isForeign(currency) ? 0 : Math.min(toCents(credit), toCents(price));
}

export function toCents(amount: number): number {
  return Math.round(amount * 100);
}
