import { TDataRequest } from "app/model/TDataRequest";
import type { TCategory } from "store/api/category/TCategory";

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
  const pages = new Set<number>();
  for (let place = first; place < Math.min(first + count, category.items.length); place++)
    if (!category.holds(place)) pages.add(Math.floor(category.entryAt(place) / pageSize));
  return [...pages].map((page) => {
    // A page whose first item is held counts as loaded, though pages of another size may have left a gap in it.
    const force = category.holds(category.placeOf(page * pageSize));
    return createPageRequest(category, page, pageSize, force);
  });
}
