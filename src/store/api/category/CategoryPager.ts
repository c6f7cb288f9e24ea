import { TDataRequest } from "app/model/TDataRequest";
import type { TCategory } from "store/api/category/TCategory";
import { TItem } from "store/api/item/TItem";

export function createPageRequest(
  category: TCategory,
  page: number,
  pageSize: number,
  force = false,
): TDataRequest<TCategory> {
  const request = new TDataRequest<TCategory>("", page, pageSize);
  request.data = category;
  request.force = force;
  return request;
}

/** Requests for the pages with the items that are missing at these places of the category, in order. */
export function createPageRequests(
  category: TCategory,
  first: number,
  count: number,
  pageSize: number,
): TDataRequest<TCategory>[] {
  const isHeld = (place: number) => place < category.items.length && category.items.get(place) !== TItem.NULL;
  const pages = new Set<number>();
  for (let place = first; place < Math.min(first + count, category.items.length); place++)
    if (!isHeld(place)) pages.add(Math.floor(category.entryAt(place) / pageSize));
  return [...pages].map((page) => {
    // A page whose first item is held counts as loaded, though pages of another size may have left a gap in it.
    const force = isHeld(category.placeOf(page * pageSize));
    return createPageRequest(category, page, pageSize, force);
  });
}
