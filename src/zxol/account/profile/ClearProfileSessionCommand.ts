import { need } from "zinject/need";
import { Command } from "zmvc/impl/Command";
import { ItemCache } from "zxol/catalogue/ItemCache";
import { NonEmptyLists } from "zxol/page/NonEmptyLists";
import { SearchResultsCache } from "zxol/search/SearchResultsCache";

/** The items that are held show what the former profile has done with them, and the lists what it may see. */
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
