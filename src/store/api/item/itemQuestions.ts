import { ItemSession } from "store/api/account/profile/ItemSession";
import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";
import { SelectableList } from "zdata/SelectableList";

type Maybe<T> = T | null | undefined;

export function isType(item: TItem, type: ItemType): boolean {
  return item.type === type;
}

export function isTypeTv(item: TItem): boolean {
  const { Show, Season, Episode } = ItemType;
  return item.type === Show || item.type === Season || item.type === Episode;
}

export function isNull(item: Maybe<TItem>): item is null | undefined {
  return !item || item === TItem.NULL;
}

export function isNotNull(item: Maybe<TItem>): item is TItem {
  return !isNull(item);
}

export function isPopulated(item: Maybe<TItem>): boolean {
  return isNotNull(item) && item.hasDetail;
}

/** Whether the store knows the item from a list alone, which doesn't describe it. */
export function awaitsDescription({ hasDetail, longDescription }: TItem): boolean {
  return !hasDetail && longDescription === null;
}

export function hasSession(item: Maybe<TItem>): boolean {
  return sessionOf(item) !== null;
}

export function hasChildren(item: Maybe<TItem>): boolean {
  return childrenOf(item).length > 0;
}

/** Moves the child from its former parent to the new one. */
export function addItem(parent: Maybe<TItem>, child: Maybe<TItem>): void {
  if (!parent || !child || child.parent === parent) return;
  removeItem(child.parent, child);
  child.parent = parent;
  parent.childItems ??= new SelectableList<TItem>();
  parent.childItems.add(child);
}

export function removeItem(parent: Maybe<TItem>, child: Maybe<TItem>): void {
  if (!parent || !child || child.parent !== parent) return;
  child.parent = null;
  parent.childItems?.remove(child);
}

export function hasItem(parent: Maybe<TItem>, child: Maybe<TItem>): boolean {
  return !!parent && !!child && child.parent === parent;
}

/** All children of the item's parent, with the item itself. */
export function siblings(item: Maybe<TItem>): SelectableList<TItem> | null {
  return item?.parent?.childItems ?? null;
}

export function hasOffers(item: Maybe<TItem>): boolean {
  return isNotNull(item) && (item.offers?.length ?? 0) > 0;
}

export function hasReleaseYear(item: Maybe<TItem>): boolean {
  return releaseYearOf(item) !== "";
}

/** "" where the year isn't known: the service may then write "0". */
export function releaseYearOf(item: Maybe<TItem>): string {
  const year = item?.releaseYear ?? "";
  return year === "0" ? "" : year;
}

export function hasClassification(item: Maybe<TItem>): boolean {
  return isNotNull(item) && item.classification !== null;
}

export function hasGenres(item: Maybe<TItem>): boolean {
  return isNotNull(item) && (item.genres?.length ?? 0) > 0;
}

export function hasAverageUserRating(item: Maybe<TItem>): boolean {
  return !!item && item.averageUserRating !== null;
}

/** A rating that is being saved does not count. */
export function hasUserRating(item: Maybe<TItem>): boolean {
  return (sessionOf(item)?.userRating ?? 0) > 0;
}

export function isBookmarked(item: Maybe<TItem>): boolean {
  return sessionOf(item)?.isBookmarked === true;
}

export function hasResumePosition(item: Maybe<TItem>): boolean {
  const position = sessionOf(item)?.resumePosition ?? -1;
  return position > 0 || position === ItemSession.RESUME_PENDING;
}

export function isNotEmptyString(text: Maybe<string>): text is string {
  return !!text;
}

/** The children that the user may watch: all of them if the user holds the item itself. */
export function filterEntitledChildren(item: TItem): TItem[] {
  const entitled = isEntitled(item);
  return childrenOf(item).filter((child) => entitled || hasChildEntitlement(child));
}

/** Whether the user holds the item or anything below it. */
export function hasChildEntitlement(item: Maybe<TItem>): boolean {
  return isEntitled(item) || childrenOf(item).some((child) => hasChildEntitlement(child));
}

export function numEntitledEpisodes(item: TItem): number {
  return filterEntitledChildren(item).reduce(
    (sum, child) => sum + (child.type === ItemType.Episode ? 1 : numEntitledEpisodes(child)),
    0,
  );
}

/** What "Watch" plays: where the user last was, or the first episode. */
export function findLeafItemToWatch(item: TItem): TItem | null {
  const watched = findMostRecentlyWatched(item);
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
}

export function findMostRecentlyWatched(item: TItem): TItem | null {
  const lastWatched = (leaf: TItem | null) => sessionOf(leaf)?.lastWatched?.getTime() ?? null;
  const children = childrenOf(item);
  if (children.length === 0) return lastWatched(item) === null ? null : item;
  let latest: TItem | null = null;
  for (const child of children) {
    const found = findMostRecentlyWatched(child);
    if (found && (!latest || lastWatched(found)! > lastWatched(latest)!)) latest = found;
  }
  return latest;
}

function sessionOf(item: Maybe<TItem>): ItemSession | null {
  return isNotNull(item) ? item.session : null;
}

function childrenOf(item: Maybe<TItem>): TItem[] {
  return isNotNull(item) ? (item.childItems?.toArray() ?? []) : [];
}

function firstChild(item: TItem | null): TItem | null {
  return childrenOf(item)[0] ?? null;
}

function isEntitled(item: Maybe<TItem>): boolean {
  return (sessionOf(item)?.entitlements.length ?? 0) > 0;
}
