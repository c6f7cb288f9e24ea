import { ItemSession } from "store/api/account/profile/ItemSession";
import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";
import { SelectableList } from "zdata/SelectableList";

type Maybe<T> = T | null | undefined;

/** The small questions that views ask about items. No item and `TItem.NULL` are answered alike. */
export const Items = {
  isType(item: TItem, type: ItemType): boolean {
    return item.type === type;
  },

  isTypeTv(item: TItem): boolean {
    const { Show, Season, Episode } = ItemType;
    return item.type === Show || item.type === Season || item.type === Episode;
  },

  isNull(item: Maybe<TItem>): item is null | undefined {
    return !item || item === TItem.NULL;
  },

  isNotNull(item: Maybe<TItem>): item is TItem {
    return !Items.isNull(item);
  },

  isPopulated(item: Maybe<TItem>): boolean {
    return Items.isNotNull(item) && item.hasDetail;
  },

  /** Whether the store knows the item from a list alone, which doesn't describe it. */
  awaitsDescription({ hasDetail, longDescription }: TItem): boolean {
    return !hasDetail && longDescription === null;
  },

  hasSession(item: Maybe<TItem>): boolean {
    return sessionOf(item) !== null;
  },

  hasChildren(item: Maybe<TItem>): boolean {
    return childrenOf(item).length > 0;
  },

  /** Takes the child from the parent that it had. */
  addItem(parent: Maybe<TItem>, child: Maybe<TItem>): void {
    if (!parent || !child || child.parent === parent) return;
    Items.removeItem(child.parent, child);
    child.parent = parent;
    parent.childItems ??= new SelectableList<TItem>();
    parent.childItems.add(child);
  },

  removeItem(parent: Maybe<TItem>, child: Maybe<TItem>): void {
    if (!parent || !child || child.parent !== parent) return;
    child.parent = null;
    parent.childItems?.remove(child);
  },

  hasItem(parent: Maybe<TItem>, child: Maybe<TItem>): boolean {
    return !!parent && !!child && child.parent === parent;
  },

  /** The item itself included. */
  siblings(item: Maybe<TItem>): SelectableList<TItem> | null {
    return item?.parent?.childItems ?? null;
  },

  hasOffers(item: Maybe<TItem>): boolean {
    return Items.isNotNull(item) && (item.offers?.length ?? 0) > 0;
  },

  hasReleaseYear(item: Maybe<TItem>): boolean {
    return Items.isNotNull(item) && Items.isNotEmptyString(item.releaseYear) && item.releaseYear !== "0";
  },

  hasClassification(item: Maybe<TItem>): boolean {
    return Items.isNotNull(item) && item.classification !== null;
  },

  hasGenres(item: Maybe<TItem>): boolean {
    return Items.isNotNull(item) && (item.genres?.length ?? 0) > 0;
  },

  hasAverageUserRating(item: Maybe<TItem>): boolean {
    return !!item && item.averageUserRating !== null;
  },

  /** One that is being saved does not count. */
  hasUserRating(item: Maybe<TItem>): boolean {
    return (sessionOf(item)?.userRating ?? 0) > 0;
  },

  isBookmarked(item: Maybe<TItem>): boolean {
    return sessionOf(item)?.isBookmarked === true;
  },

  hasResumePosition(item: Maybe<TItem>): boolean {
    const position = sessionOf(item)?.resumePosition ?? -1;
    return position > 0 || position === ItemSession.RESUME_PENDING;
  },

  isNotEmptyString(text: Maybe<string>): text is string {
    return !!text;
  },

  /** What the user may watch of an item's children: all of them, when the item itself is the user's. */
  filterEntitledChildren(item: TItem): TItem[] {
    const entitled = isEntitled(item);
    return childrenOf(item).filter((child) => entitled || Items.hasChildEntitlement(child));
  },

  /** Whether the user holds the item or anything below it. */
  hasChildEntitlement(item: Maybe<TItem>): boolean {
    return isEntitled(item) || childrenOf(item).some((child) => Items.hasChildEntitlement(child));
  },

  numEntitledEpisodes(item: TItem): number {
    return Items.filterEntitledChildren(item).reduce(
      (sum, child) => sum + (child.type === ItemType.Episode ? 1 : Items.numEntitledEpisodes(child)),
      0,
    );
  },

  /** What "Watch" plays: where the user last was, or the first episode. */
  findLeafItemToWatch(item: TItem): TItem | null {
    const watched = Items.findMostRecentlyWatched(item);
    if (watched) return watched;
    switch (item.type.name) {
      case "Show":
        return firstChild(firstChild(item));
      case "Season":
        return firstChild(item);
      case "Movie":
      case "Episode":
      case "Trailer":
        return item;
      default:
        return null;
    }
  },

  findMostRecentlyWatched(item: TItem): TItem | null {
    const lastWatched = (leaf: TItem | null) => sessionOf(leaf)?.lastWatched?.getTime() ?? null;
    const children = childrenOf(item);
    if (children.length === 0) return lastWatched(item) === null ? null : item;
    let latest: TItem | null = null;
    for (const child of children) {
      const found = Items.findMostRecentlyWatched(child);
      if (found && (!latest || lastWatched(found)! > lastWatched(latest)!)) latest = found;
    }
    return latest;
  },
};

function sessionOf(item: Maybe<TItem>): ItemSession | null {
  return Items.isNotNull(item) ? item.session : null;
}

function childrenOf(item: Maybe<TItem>): TItem[] {
  return Items.isNotNull(item) ? (item.childItems?.toArray() ?? []) : [];
}

function firstChild(item: TItem | null): TItem | null {
  return childrenOf(item)[0] ?? null;
}

function isEntitled(item: Maybe<TItem>): boolean {
  return (sessionOf(item)?.entitlements.length ?? 0) > 0;
}
