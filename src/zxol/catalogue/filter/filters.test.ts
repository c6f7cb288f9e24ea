import { TCategory } from "store/api/category/TCategory";
import { FilterFormatter as Words } from "store/api/category/filter/FilterFormatter";
import { FilterGroupType } from "store/api/category/filter/FilterGroup";
import { Filters } from "store/api/category/filter/Filters";
import { ItemType } from "store/api/item/ItemType";
import { TClassification } from "store/api/item/TClassification";
import { afterEach, beforeEach, expect, test } from "vitest";
import { set } from "zcore/set";
import { FilterFormatter } from "zxol/catalogue/filter/FilterFormatter";
import { createFilterGroups } from "zxol/catalogue/filter/LoadFiltersCommand";

const { ContentRating, Offer, SortField } = FilterGroupType;

let filters: Filters;

beforeEach(() => {
  for (const [id, level] of Object.entries({ PG: 2, M: 3, G: 1 }))
    TClassification.cache.set(id, set(new TClassification(null, id, id), { level }));
  filters = new Filters();
  filters.addAll(createFilterGroups());
});

afterEach(() => TClassification.cache.clear());

function choose(type: FilterGroupType, ...ids: string[]): void {
  for (const id of ids) filters.getGroup(type)!.getFilter(id)!.active = true;
}

const rated = (level: number, item = "") =>
  `${item}Ratings/any(r: r/Level eq ${level} and r/System eq 'MPAA')`;
const sd = "Offers/any(o: (o/FileType eq 'SD'))";
const hd = "Offers/any(o: (o/FileType eq 'HD-720' or o/FileType eq 'HD-1080'))";

test.each<[ratings: string[], offers: string[], base: string, expected: string, prefix?: string]>([
  [[], [], "", ""],
  [[], [], "B", "B"],
  [["3", "2"], [], "", `${rated(2)} or ${rated(3)}`],
  [["2", "3"], [], "B", `B and (${rated(2)} or ${rated(3)})`],
  [[], ["SD", "HD"], "", `${sd} or ${hd}`],
  [["2"], ["HD"], "", `${rated(2)} and (${hd})`],
  // Without brackets of its own the first group would let everything of level 2 through.
  [["2", "3"], ["HD"], "", `(${rated(2)} or ${rated(3)}) and (${hd})`],
  [["2"], ["SD"], "T eq 'a or b'", `T eq 'a or b' and (${rated(2, "Item/")}) and (${sd})`, "Item/"],
])("ratings %j and offers %j upon %j", (ratings, offers, base, expected, prefix) => {
  choose(ContentRating, ...ratings);
  choose(Offer, ...offers);
  expect(FilterFormatter.getFiltersValue(filters, base, prefix)).toBe(expected);
});

test.each([
  ["Default", "Title"],
  ["Title", "Item/Title asc"],
  ["Metadata/ReleaseYear", "Item/Metadata/ReleaseYear desc"],
])("sorted by %s", (field, expected) => {
  choose(SortField, field);
  expect(FilterFormatter.getOrderByValue(filters, "Title", "Item/")).toBe(expected);
});

test("puts the chosen filters into words", () => {
  choose(ContentRating, "1", "2", "3");
  choose(Offer, "SD");
  expect(Words.getFriendlyFiltersValue(filters)).toBe("(G, PG or M | SD)");
});

test("a category may start in an order of its own", () => {
  choose(Offer, "SD");
  FilterFormatter.updateDefaultSortFilter(filters, "CreatedDate");
  expect(filters.getGroup(SortField)!.filters.map(({ id }) => id)).not.toContain("Default");
  expect(FilterFormatter.getOrderByValue(filters)).toBe("CreatedDate desc");
  expect(FilterFormatter.getFiltersValue(filters)).toBe("");
});

test("shows can only be sorted", () => {
  const category = new TCategory();
  filters.cloneInto(category.filters);
  FilterFormatter.removeUnusedFilterGroups(category);
  expect(category.filters.groups.length).toBe(3);
  category.itemType = ItemType.Show;
  FilterFormatter.removeUnusedFilterGroups(category);
  expect(category.filters.groups.map(({ type }) => type)).toEqual([SortField]);
});
