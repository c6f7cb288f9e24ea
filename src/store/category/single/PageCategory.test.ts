import { TCategory } from "store/api/category/TCategory";
import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";
import { PageEntryType } from "store/api/page/PageEntryType";
import { TPage } from "store/api/page/TPage";
import { TPageEntry } from "store/api/page/TPageEntry";
import { PageCategory } from "store/category/single/PageCategory";
import { expect, test } from "vitest";
import { set } from "zcore/set";

function pageWith(...data: unknown[]): TPage {
  const page = new TPage(null, "page", "Page");
  for (const each of data) page.add(set(new TPageEntry(), { type: PageEntryType.Banner, data: each }));
  return page;
}

test.each([
  [ItemType.Movie, 1, ItemType.Movie, "1 Movie"],
  [ItemType.Movie, 15, ItemType.Show, "15 Items"],
  [ItemType.Show, 24, ItemType.Show, "24 Shows"],
  [ItemType.Unknown, 1, ItemType.Movie, "1 Item"],
  [ItemType.Episode, 0, ItemType.Episode, "0 Items"],
])("a category of %s with %i entries, among them a %s", (itemType, length, type, count) => {
  let changes = 0;
  const about = new PageCategory(() => changes++);
  const category = set(new TCategory(null, "list", "List"), { itemType });
  about.page = pageWith(new TCategory(), category, new TItem());
  expect([about.title, about.count, about.isEmpty]).toEqual(["List", "", false]);

  category.items.addAll(Array.from({ length }, (_, i) => set(new TItem(), i ? {} : { type })));
  category.hasLoaded = true;
  category.loaded.dispatch(category);
  expect([changes, about.count, about.isEmpty]).toEqual([1, count, length === 0]);

  about.page = pageWith();
  category.loaded.dispatch(category);
  expect([changes, about.title, about.count, about.isEmpty]).toEqual([1, "Page", "0 Items", true]);
});
