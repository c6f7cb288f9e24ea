import type { ItemSessionModel } from "store/api/account/profile/ItemSessionModel";
import type { TEntitlement } from "store/api/account/TEntitlement";
import type { TOffer } from "store/api/item/offer/TOffer";
import { OfferDelivery, type TOfferRights } from "store/api/item/offer/TOfferRights";
import { TItem } from "store/api/item/TItem";
import { Signal1 } from "zsignal/Signal";

/** The session model's answers about one item. All items' sessions inherit from one session, and share its signal. */
export class ItemSession {
  /** A rating is being saved. */
  static readonly RATING_PENDING = -1000;
  static readonly MAX_RATING = 10;
  /** A bookmark is being added or removed. */
  static readonly BOOKMARK_PENDING = "pending";
  /** A resume point is being saved; counts as one. */
  static readonly RESUME_PENDING = -20000;
  /** A resume point is being removed; counts as none. */
  static readonly RESUME_RESET_PENDING = -20001;

  item: TItem = TItem.NULL;

  /** The id of the item whose state has changed, or null when it may be any. */
  readonly updated = new Signal1<string | null>();

  constructor(private readonly model: ItemSessionModel) {
    model.updated.add((id) => this.updated.dispatch(id));
  }

  get userRating(): number | null {
    return this.model.getItemUserRating(this.item);
  }

  /** Null while a change is under way. */
  get isBookmarked(): boolean | null {
    return this.model.isItemBookmarked(this.item);
  }

  get isBookmarkPending(): boolean {
    return this.model.isItemBookmarkPending(this.item);
  }

  get isPlayable(): boolean {
    return this.model.isItemPlayable(this.item);
  }

  get resumePosition(): number | null {
    return this.model.getItemResumePosition(this.item);
  }

  get lastWatched(): Date | null {
    return this.model.getItemLastWatched(this.item);
  }

  get entitlements(): TEntitlement[] {
    return this.model.getItemEntitlements(this.item);
  }

  get bestEntitlement(): TEntitlement | null {
    return this.getBestEntitlement(OfferDelivery.Stream);
  }

  get unentitledOffers(): TOffer[] {
    return this.model.getUnentitledItemOffers(this.item);
  }

  /** Entitlements and the offers that need none. */
  get entitledOfferRights(): TOfferRights[] {
    return this.model.getEntitledItemOfferRights(this.item);
  }

  get canPurchase(): boolean {
    return this.model.canPurchase;
  }

  get active(): boolean {
    return this.model.active;
  }

  /** The best entitlement for the delivery, or else for the first of the others that has one. */
  getBestEntitlement(delivery: OfferDelivery, others: readonly OfferDelivery[] = []): TEntitlement | null {
    return first([delivery, ...others], (mode) => this.model.getBestItemEntitlement(this.item, mode));
  }

  getBestEntitledRights(delivery: OfferDelivery, others: readonly OfferDelivery[] = []): TOfferRights | null {
    return first([delivery, ...others], (mode) => this.model.getBestItemEntitledRights(this.item, mode));
  }
}

function first<T, R>(values: readonly T[], find: (value: T) => R | null): R | null {
  for (const value of values) {
    const found = find(value);
    if (found !== null) return found;
  }
  return null;
}
