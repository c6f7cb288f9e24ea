import { type Query, quote } from "odata/Query";
import type { TCategory } from "store/api/category/TCategory";
import { itemsQuery, ofType } from "zxol/catalogue/category/itemsQuery";
import { LoadItemsCommandBase } from "zxol/catalogue/category/LoadItemsCommandBase";
import { FilterFormatter } from "zxol/catalogue/filter/FilterFormatter";

/** The fields of items by which lists group them. */
const FIELDS: Partial<Record<string, string>> = {
  Genres: "Genres",
  Keyword: "Keywords",
  Alphabetical: "TitleGroupKey",
};

export class LoadListEntryCommand extends LoadItemsCommandBase {
  protected buildQuery(): Query {
    const { itemType, filters } = this.category;
    const filter = [hasValue(this.category), ...ofType(itemType)].join(" and ");
    return itemsQuery("Items", {
      filter: FilterFormatter.getFiltersValue(filters, filter),
      order: FilterFormatter.getOrderByValue(filters),
      itemType,
    });
  }
}

function hasValue({ id, type }: TCategory): string {
  const field = FIELDS[type.name]!;
  return field === "TitleGroupKey"
    ? `tolower(${field}) eq ${quote(id.toLowerCase())}`
    : `${field}/any(c: c eq ${quote(id)})`;
}
