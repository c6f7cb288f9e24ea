import { TDataRequest } from "app/model/TDataRequest";
import { TEntity } from "app/model/TEntity";
import { ResponderSignal1 } from "app/mvc/ResponderSignal";
import { TItem } from "store/api/item/TItem";
import { enumeration, type EnumOf } from "zcore/Enum";
import { set } from "zcore/set";
import { SelectableList } from "zdata/SelectableList";
import { VirtualList } from "zdata/VirtualList";

export const SearchTermType = enumeration({
  Movie: null,
  Show: null,
  Season: null,
  Episode: null,
  Bundle: null,
  Credit: null,
  Unknown: null,
});
export type SearchTermType = EnumOf<typeof SearchTermType>;

export const SearchFilter = enumeration({ StartsWith: null, SubstringOf: null });
export type SearchFilter = EnumOf<typeof SearchFilter>;

/** A term that the search suggests; its title is the term. */
export class TSearchItem extends TEntity {
  static readonly NULL = set(new TSearchItem(null, "NULL", "NULL"), { item: TItem.NULL });

  type: SearchTermType = SearchTermType.Unknown;
  /** The item that the term names; none for a person. */
  item: TItem | null = null;
  numResults = -1;
}

/** A search as the user types it, and what it has found. */
export class SearchQuery {
  static readonly NULL = new SearchQuery("NULL");

  readonly virtualItems = new VirtualList<TSearchItem>(TSearchItem.NULL);
  readonly items = new SelectableList<TSearchItem>(this.virtualItems);
  /** Null until a search has completed. */
  numResults: number | null = null;

  constructor(
    readonly term: string,
    /** The kinds of terms to search for; empty for the usual ones. */
    readonly termType: readonly SearchTermType[] = [],
    readonly filterType: SearchFilter = SearchFilter.SubstringOf,
  ) {}

  clear(): void {
    this.items.clear();
  }
}

/** Loads a page of results into the query; page 0 replaces them. */
export class Search extends ResponderSignal1<TDataRequest<SearchQuery>, SearchQuery> {
  constructor() {
    super(TDataRequest);
  }
}
