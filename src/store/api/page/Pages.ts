import { TCategory } from "store/api/category/TCategory";
import { TItem } from "store/api/item/TItem";
import type { TPage } from "store/api/page/TPage";
import type { TPageEntry } from "store/api/page/TPageEntry";

type ItemEntry = TPageEntry & { data: TItem };

/** Looks for entries by what they show. */
export const Pages = {
  firstItemEntry: (page: TPage): ItemEntry | null =>
    [...page].find((entry): entry is ItemEntry => entry.data instanceof TItem) ?? null,

  firstCategoryEntry: (page: TPage): TPageEntry | null => categoryEntries(page)[0] ?? null,

  lastCategoryEntry: (page: TPage): TPageEntry | null => categoryEntries(page).pop() ?? null,
};

const categoryEntries = (page: TPage) => [...page].filter(({ data }) => data instanceof TCategory);
