import { need } from "zinject/need";
import { Command } from "zmvc/impl/Command";
import { ItemCache } from "zxol/catalogue/ItemCache";
import { NonEmptyLists } from "zxol/page/NonEmptyLists";
import { SearchResultsCache } from "zxol/search/SearchResultsCache";

/** Forgets items, lists and search results, which hold the former profile's marks and limits. */
export class ClearProfileSessionCommand extends Command {
  private readonly itemCache = need(ItemCache);
  private readonly nonEmptyLists = need(NonEmptyLists);
  private readonly searchResultsCache = need(SearchResultsCache);

  override execute(): void {
    this.itemCache.clear();
    this.nonEmptyLists.clear();
    this.searchResultsCache.clear();
  }
}
