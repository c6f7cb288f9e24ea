import { quote } from "odata/Query";
import type { TCategory } from "store/api/category/TCategory";
import { FILTER_VALUE, FilterFormatter as GroupFormatter } from "store/api/category/filter/FilterFormatter";
import { FilterGroupType } from "store/api/category/filter/FilterGroup";
import type { Filters } from "store/api/category/filter/Filters";
import { TFilter, TSortFilter } from "store/api/category/filter/TFilter";
import { ItemType } from "store/api/item/ItemType";

const { ContentRating, Offer, SortField } = FilterGroupType;

/**
 * Writes the filters of a category as the service reads them. `prefix` leads to the item where the service lists
 * something else that holds it: "Item/".
 */
export const FilterFormatter = {
  /** The rating system by which items are filtered. The configuration sets it. */
  ratingSystem: "MPAA",

  getFiltersValue(filters: Filters, base = "", prefix = ""): string {
    if (!filters.enabled) return base;
    const rated = FilterFormatter.mergeFiltersValue(base, FilterFormatter.formatRatings(filters, prefix));
    return FilterFormatter.mergeFiltersValue(rated, FilterFormatter.formatOffers(filters));
  },

  getOrderByValue(filters: Filters, defaultOrder = "Title", prefix = ""): string {
    return FilterFormatter.formatSortField(filters, prefix) ?? defaultOrder;
  },

  formatSortField(filters: Filters, prefix = ""): string | null {
    const group = filters.enabled ? filters.getGroup(SortField) : null;
    const filter = group?.activeFilters[0];
    if (!filter || filter.id === group?.ignoreKey) return null;
    const ascending = !(filter instanceof TSortFilter) || filter.orderAscending;
    return `${prefix}${filter.id} ${ascending ? "asc" : "desc"}`;
  },

  formatRatings(filters: Filters, prefix = ""): string | null {
    const system = quote(FilterFormatter.ratingSystem);
    const rating = `${prefix}Ratings/any(r: r/Level eq ${FILTER_VALUE} and r/System eq ${system})`;
    return GroupFormatter.getFriendlyFilterGroupValue(filters.getGroup(ContentRating), rating);
  },

  formatOffers(filters: Filters): string | null {
    const offer = `Offers/any(o: (o/FileType eq '${FILTER_VALUE}'))`;
    const text = GroupFormatter.getFriendlyFilterGroupValue(filters.getGroup(Offer), offer);
    return text?.replace("'HD'", "'HD-720' or o/FileType eq 'HD-1080'") ?? null;
  },

  /** Adds a condition to a filter that holds already. */
  mergeFiltersValue(text: string, addition: string | null, delimiter = " and "): string {
    if (!addition) return text;
    if (!text) return addition;
    return `${hasAlternatives(text) ? `(${text})` : text}${delimiter}(${addition})`;
  },

  /** Makes a field the category's default order, and removes the choice of none. */
  updateDefaultSortFilter(filters: Filters, sortField: string): Filters {
    const group = filters.getGroup(SortField);
    if (group) {
      group.removeFilter("Default");
      group.defaultFilter = group.getFilter(sortField) ?? TFilter.NULL;
    }
    filters.reset();
    filters.validate();
    return filters;
  },

  /** Shows can only be sorted. */
  removeUnusedFilterGroups({ itemType, filters }: TCategory): void {
    if (itemType !== ItemType.Show) return;
    for (const group of [...filters.groups]) if (group.type !== SortField) filters.remove(group);
  },
};

/** Whether an "or" stands outside all brackets and texts: what follows would bind to its last part only. */
function hasAlternatives(text: string): boolean {
  const inner = /'[^']*'|\([^()']*\)/;
  let outside = text;
  while (inner.test(outside)) outside = outside.replace(inner, "");
  return outside.includes(" or ");
}
