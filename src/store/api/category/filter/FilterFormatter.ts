import { FilterGroupType, type FilterGroup } from "store/api/category/filter/FilterGroup";
import type { Filters } from "store/api/category/filter/Filters";
import { TSortFilter, type TFilter } from "store/api/category/filter/TFilter";
import { swappable } from "zcore/swappable";
import { joinFilled } from "zcore/util/Strings";

/** Stands in a template for a filter's value. */
export const FILTER_VALUE = "{REPLACE}";
const OR = " or ";
const PIPE = " | ";

export class FilterFormatterImpl {
  /** A filter set in words: "(G, PG or M | Sorted by Alphabetical)". */
  getFriendlyFiltersValue(filters: Filters): string {
    const titles = (type: FilterGroupType, lastSeparator = OR) =>
      this.getFriendlyFilterGroupValue(filters.getGroup(type), FILTER_VALUE, true, ", ", lastSeparator) ?? "";
    const sort = titles(FilterGroupType.SortField, ", ");
    const parts = [
      titles(FilterGroupType.ContentRating),
      titles(FilterGroupType.Offer),
      sort && `Sorted by ${sort}`,
    ];
    const text = joinFilled(parts, PIPE);
    return text && this.formatFriendlyFiltersValue(text);
  }

  formatFriendlyFiltersValue(text: string): string {
    return `(${text})`;
  }

  /**
   * The active filters' ids, or titles, each put into the template, joined. Null when no filter is active.
   */
  getFriendlyFilterGroupValue(
    group: FilterGroup | null,
    template: string,
    useTitle = false,
    separator = OR,
    lastSeparator = separator,
  ): string | null {
    if (!group || group.inactive) return null;
    const { activeFilters } = group;
    return activeFilters.reduce((text, filter, i) => {
      const value = this.getFriendlyFilterValue(filter, group, template, useTitle);
      if (value === null) return text;
      const between = i === activeFilters.length - 1 ? lastSeparator : separator;
      return text ? text + between + value : value;
    }, "");
  }

  getFriendlyFilterValue(
    filter: TFilter,
    group: FilterGroup,
    template: string,
    useTitle: boolean,
  ): string | null {
    if (filter.id === group.ignoreKey) return null;
    const text = template.replaceAll(FILTER_VALUE, () => (useTitle ? filter.title : filter.id));
    return filter instanceof TSortFilter ? this.appendSortDirection(text, filter) : text;
  }

  /** For subclasses that name the direction of the order. */
  appendSortDirection(text: string, _filter: TSortFilter): string {
    return text;
  }
}

export const FilterFormatter = swappable(new FilterFormatterImpl());
