import { CategoryType } from "store/api/category/CategoryType";
import { TCategory } from "store/api/category/TCategory";
import { PageType } from "store/api/page/PageType";
import type { TPage } from "store/api/page/TPage";
import type { TPageEntry } from "store/api/page/TPageEntry";
import { firstPageSize } from "zxol/page/firstPageSize";

/** Pages that show the names of lists, each of which leads on to a page of its own. */
const OF_NAMES = ["MultiCategory", "AccountLibrary", "AccountProfileBookmarks"];

/** The number of lists in sight when a page opens. */
const FIRST = 3;

export const showsNamesOnly = ({ type }: TPage) => OF_NAMES.includes(type.name);

export const isCurated = (data: unknown): data is TCategory =>
  data instanceof TCategory && data.type === CategoryType.Collection;

/** The entries whose lists the page shows as soon as it opens. */
export const firstLists = (page: TPage) => shownLists(page).slice(0, FIRST);

export const laterLists = (page: TPage) => shownLists(page).slice(FIRST);

function shownLists(page: TPage): TPageEntry[] {
  if (showsNamesOnly(page) || page.type === PageType.Credit) return []; // their first list has a page of its own
  return [...page].filter(({ type, data }) => type && firstPageSize(type) !== null && isCurated(data));
}
