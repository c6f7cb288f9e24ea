import { AccountModel } from "store/api/account/AccountModel";
import { ItemSession } from "store/api/account/profile/ItemSession";
import type { TEntitlement } from "store/api/account/TEntitlement";
import type { TOffer } from "store/api/item/offer/TOffer";
import type { OfferDelivery, TOfferRights } from "store/api/item/offer/TOfferRights";
import type { TItem } from "store/api/item/TItem";
import { need } from "zinject/need";
import { Signal1 } from "zsignal/Signal";

/**
 * The active profile's ratings, bookmarks and resume points. What the profile may watch and buy is told by the
 * service layer, whose model extends this one.
 */
export class ItemSessionModel {
  protected readonly accountModel = need(AccountModel);

  /** An item's state has changed: its id, or null when it may be any. */
  readonly updated = new Signal1<string | null>();
  /** In milliseconds; 0 before the first change. */
  lastModified = 0;

  /** By item id, from 1 to 10. */
  itemRatings = new Map<string, number>();
  /** The service's ids of bookmarks, by item id. */
  itemBookmarks = new Map<string, string>();
  /** By item id, in seconds. */
  itemResumePoints = new Map<string, number>();
  itemLastWatchedDates = new Map<string, Date>();

  private shared: ItemSession | null = null;

  get session(): ItemSession {
    return (this.shared ??= new ItemSession(this));
  }

  /** Counts pending bookmarks, too. */
  get numBookmarks(): number {
    return this.itemBookmarks.size;
  }

  get active(): boolean {
    return this.accountModel.active;
  }

  get canPurchase(): boolean {
    return true;
  }

  /** Clears the model without an announcement. */
  clear(): void {
    this.itemRatings = new Map();
    this.itemBookmarks = new Map();
    this.itemResumePoints = new Map();
    this.itemLastWatchedDates = new Map();
  }

  refresh(): void {
    this.updated.dispatch(null);
  }

  modified(): void {
    this.lastModified = performance.now();
  }

  isItemPlayable(_item: TItem): boolean {
    return false;
  }

  getItemResumePosition(item: TItem): number | null {
    return this.itemResumePoints.get(item.id) ?? null;
  }

  isResumePositionPending(item: TItem): boolean {
    const position = this.getItemResumePosition(item);
    return position === ItemSession.RESUME_PENDING || position === ItemSession.RESUME_RESET_PENDING;
  }

  getItemLastWatched(item: TItem): Date | null {
    return this.itemLastWatchedDates.get(item.id) ?? null;
  }

  getItemUserRating(item: TItem): number | null {
    return this.itemRatings.get(item.id) ?? null;
  }

  /** Null while a change is under way. */
  isItemBookmarked(item: TItem): boolean | null {
    return this.isItemBookmarkPending(item) ? null : this.itemBookmarks.has(item.id);
  }

  isItemBookmarkPending(item: TItem): boolean {
    return this.itemBookmarks.get(item.id) === ItemSession.BOOKMARK_PENDING;
  }

  getItemEntitlements(_item: TItem): TEntitlement[] {
    return [];
  }

  getBestItemEntitlement(_item: TItem, _delivery: OfferDelivery): TEntitlement | null {
    return null;
  }

  getBestItemEntitledRights(_item: TItem, _delivery: OfferDelivery): TOfferRights | null {
    return null;
  }

  getUnentitledItemOffers(item: TItem): TOffer[] {
    return item.offers ?? [];
  }

  getEntitledItemOfferRights(item: TItem): TOfferRights[] {
    return this.getItemEntitlements(item);
  }
}
