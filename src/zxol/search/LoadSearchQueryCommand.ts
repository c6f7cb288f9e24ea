import { TDataRequest } from "app/model/TDataRequest";
import type { Results } from "odata/JsonTranscoder";
import { Query, quote } from "odata/Query";
import type { TItem } from "store/api/item/TItem";
import { SearchFilter, type SearchQuery, SearchTermType, TSearchItem } from "store/api/search/SearchQuery";
import { valueNamed } from "zcore/Enum";
import { set } from "zcore/set";
import { capitalize } from "zcore/util/Strings";
import { need } from "zinject/need";
import { CatalogueCommand } from "zxol/catalogue/CatalogueCommand";
import { ItemCache } from "zxol/catalogue/ItemCache";
import { ItemMerger } from "zxol/catalogue/ItemMerger";
import type { ItemRecord } from "zxol/catalogue/ItemRecord";
import { SearchResultsCache } from "zxol/search/SearchResultsCache";
import { addTicket } from "zxol/util/addTicket";

interface TermRecord extends Pick<ItemRecord, "CreatedDate" | "Ratings"> {
  readonly TermType: string;
  readonly Term: string;
  /** Missing for people. */
  readonly ItemId?: string;
  readonly ReleaseYear?: string | number;
  readonly ResultCount?: number;
}

const USUAL = [SearchTermType.Movie, SearchTermType.Show, SearchTermType.Credit];

export class LoadSearchQueryCommand extends CatalogueCommand<SearchQuery> {
  private readonly request = need(TDataRequest<SearchQuery>);
  private readonly itemCache = need(ItemCache);
  private readonly itemMerger = need(ItemMerger);
  private readonly resultsCache = need(SearchResultsCache);

  /** Phones write the curved apostrophe, titles have the straight one. */
  private get term(): string {
    return this.request.data!.term.toLowerCase().replaceAll("’", "'");
  }

  override execute(): void {
    const { page, pageSize } = this.request;
    const found = page === 0 ? this.resultsCache.get(this.term) : null;
    if (found) {
      this.show(found.results, found.total);
      return;
    }
    const query = Query.on("SearchTerms").filter(this.createFilter());
    query
      .skip(page * pageSize)
      .top(pageSize)
      .orderBy("TermType,Relevance desc,ResultCount desc,Term");
    this.load(addTicket(query, this.profileModel.ticket).inlineCount());
  }

  protected override loadCompleted({ results, __count = 0 }: Results<TermRecord>): void {
    const items = results.map((record) => this.createItem(record));
    const total = Number(__count);
    if (this.request.page === 0) this.resultsCache.set(this.term, items, total);
    this.show(items, total);
  }

  private createFilter(): string {
    const { filterType, termType } = this.request.data!;
    const term = quote(this.term);
    const types = termType.length > 0 ? termType : USUAL;
    const ofTypes = types.map(({ name }) => `TermType eq '${name.toLowerCase()}'`).join(" or ");
    const matches =
      filterType === SearchFilter.StartsWith ? `startswith(Term, ${term})` : `substringof(${term}, Term)`;
    return `${matches} and (${ofTypes})`;
  }

  private createItem(record: TermRecord): TSearchItem {
    const { TermType, Term, ItemId, ResultCount = 0 } = record;
    return set(new TSearchItem(record, TermType, Term), {
      type: valueNamed(SearchTermType, capitalize(TermType)) ?? SearchTermType.Unknown,
      item: ItemId ? (this.itemCache.get(ItemId) ?? this.createNamedItem(ItemId, record)) : null,
      numResults: ResultCount,
    });
  }

  /** Creates an item that isn't cached, since a search result knows little more than its name. */
  private createNamedItem(Id: string, record: TermRecord): TItem | null {
    const { TermType, Term, ReleaseYear, CreatedDate, Ratings } = record;
    const Metadata = { ReleaseYear };
    const named = { Id, Title: Term, CreatedDate, ItemType: TermType, Ratings, Metadata } as ItemRecord;
    return this.itemMerger.merge(named, false)[0] ?? null;
  }

  private show(found: readonly TSearchItem[], total: number): void {
    const { data, page, pageSize } = this.request;
    const query = data!;
    const first = page * pageSize;
    if (page === 0) query.clear();
    if (query.items.length < first + found.length) query.virtualItems.resize(first + found.length);
    query.items.setAll(first, found);
    query.numResults = total;
    this.completed(query);
  }
}
