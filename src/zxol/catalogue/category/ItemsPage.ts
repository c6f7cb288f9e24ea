import type { TDataRequest } from "app/model/TDataRequest";
import type { Query } from "odata/Query";
import type { TCategory } from "store/api/category/TCategory";
import type { TItem } from "store/api/item/TItem";
import type { Ticket } from "zxol/account/profile/ProfileModel";
import { addTicket } from "zxol/util/addTicket";

type PageRequest = TDataRequest<TCategory>;

/** Narrows a query for a whole list to one page of what the profile may see. */
export function askForPage(
  query: Query,
  ticket: Ticket,
  { page, pageSize }: Pick<PageRequest, "page" | "pageSize">,
  counted = true,
): Query {
  addTicket(query, ticket)
    .skip(page * pageSize)
    .top(pageSize);
  return counted ? query.inlineCount() : query;
}

/** Whether the category holds the page already, so that there is nothing to load. */
export function isHeld({ data, page, pageSize, force }: PageRequest): boolean {
  const category = data!;
  return !force && category.hasLoaded && category.holds(category.placeOf(page * pageSize));
}

/**
 * Puts a page into its category: an item for each entry of the service, or null for an entry that has none. A page that
 * isn't full is the last one, whatever the service has counted.
 */
export function fillPage(
  { data, page, pageSize, force }: PageRequest,
  entries: readonly (TItem | null)[],
  count?: number | string,
): void {
  const category = data!;
  const { items, virtualItems, start } = category;
  if (force && !category.hasLoaded && items.length > start) {
    items.removeRange(start);
    category.missing = [];
  }

  const skip = page * pageSize;
  putEntries(category, entries, skip);

  if (count !== undefined) category.numItems = Number(count);
  const isLast = pageSize === 0 || entries.length < pageSize;
  if (isLast || count !== undefined) {
    const end = skip + entries.length;
    const length = category.placeOf(isLast ? end : Math.max(end, Number(count)));
    if (length < items.length) items.removeRange(length);
    else virtualItems.resize(length);
  }

  const isFirst = !category.hasLoaded;
  category.hasLoaded = true;
  if (isFirst) category.loaded.dispatch(category);
}

/** Puts the items of entries in their places. An entry without an item gets none, and the items after it move up. */
function putEntries(category: TCategory, entries: readonly (TItem | null)[], skip: number): void {
  const { items, virtualItems, missing } = category;
  const end = skip + entries.length;
  const found = entries.filter((item) => item !== null);
  const first = category.placeOf(skip);
  const [oldNext, next] = [category.placeOf(end), first + found.length];
  if (items.length < oldNext) virtualItems.resize(oldNext);
  if (next < oldNext) items.removeRange(next, oldNext);
  if (next > oldNext) items.insertAll(oldNext, found.slice(oldNext - next));
  items.setAll(first, found);
  category.missing = [
    ...missing.filter((entry) => entry < skip),
    ...entries.flatMap((item, i) => (item ? [] : [skip + i])),
    ...missing.filter((entry) => entry >= end),
  ];
}
