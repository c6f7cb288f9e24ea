import { TFilter } from "store/api/category/filter/TFilter";
import { enumeration, type EnumOf } from "zcore/Enum";

export const FilterGroupType = enumeration({
  Availability: null,
  ContentRating: null,
  Genre: null,
  Platform: null,
  Offer: null,
  SpecialFilters: null,
  UserRating: null,
  SortField: null,
  Format: null,
  Network: null,
});
export type FilterGroupType = EnumOf<typeof FilterGroupType>;

/** Filters of one kind. Iterating gives the active ones. */
export class FilterGroup {
  readonly filters: TFilter[] = [];
  defaultFilter = TFilter.NULL;
  /** At most one filter is active. */
  radioMode = false;
  /** Set by the filter set that holds the group. */
  changed: ((group: FilterGroup) => void) | null = null;

  constructor(
    readonly type: FilterGroupType,
    readonly title: string,
    /** The id of a filter that stands for no filtering. */
    readonly ignoreKey = "",
  ) {}

  get activeFilters(): TFilter[] {
    return this.filters.filter((filter) => filter.active);
  }

  get inactive(): boolean {
    return !this.filters.some((filter) => filter.active);
  }

  [Symbol.iterator](): Iterator<TFilter> {
    return this.activeFilters[Symbol.iterator]();
  }

  addFilter(filter: TFilter, isDefault = false): void {
    this.filters.push(filter);
    filter.changed = (changed) => this.filterChanged(changed);
    if (isDefault) this.defaultFilter = filter;
  }

  removeFilter(id: string): TFilter | null {
    const index = this.filters.findIndex((filter) => filter.id === id);
    return index < 0 ? null : this.filters.splice(index, 1)[0]!;
  }

  getFilter(id: string): TFilter | null {
    return this.filters.find((filter) => filter.id === id) ?? null;
  }

  /** Makes this filter the only active one; null switches all off. */
  choose(chosen: TFilter | null): void {
    for (const filter of this.filters) filter.active = filter === chosen;
  }

  clone(): FilterGroup {
    const clone = new FilterGroup(this.type, this.title, this.ignoreKey);
    clone.radioMode = this.radioMode;
    for (const filter of this.filters) clone.addFilter(filter.clone(), filter === this.defaultFilter);
    return clone;
  }

  private filterChanged(filter: TFilter): void {
    if (this.radioMode && filter.active) this.choose(filter);
    this.changed?.(this);
  }
}
