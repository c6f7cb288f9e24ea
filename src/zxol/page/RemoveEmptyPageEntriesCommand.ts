import type { Answer } from "app/mvc/Answer";
import { RequestCommand } from "app/mvc/RequestCommand";
import { CategoryType } from "store/api/category/CategoryType";
import { TCategory } from "store/api/category/TCategory";
import { ItemType } from "store/api/item/ItemType";
import { TPage } from "store/api/page/TPage";
import type { TPageEntry } from "store/api/page/TPageEntry";
import { createPageRequest } from "store/api/category/CategoryPager";
import { need } from "zinject/need";
import { LoadItemListSize, LoadSessionItemsSize } from "zxol/catalogue/category/CategoryRequests";
import { NonEmptyLists } from "zxol/page/NonEmptyLists";
import { laterLists, showsNamesOnly } from "zxol/page/pageLists";
import type { PageEntryRecord } from "zxol/page/PageRecord";

/**
 * Removes the entries whose lists are empty. A page of names shows only after that, so its lists are counted together.
 * Any other page shows meanwhile: its lists further down are counted one after another, to leave the network to those
 * in sight.
 */
export class RemoveEmptyPageEntriesCommand extends RequestCommand<TPage> {
  private readonly page = need(TPage);
  private readonly loadItemListSize = need(LoadItemListSize);
  private readonly loadSessionItemsSize = need(LoadSessionItemsSize);
  private readonly nonEmptyLists = need(NonEmptyLists);

  private uncounted: TPageEntry[] = [];
  private readonly answers = new Set<Answer>();

  override execute(): void {
    const { page } = this;
    const isOfNames = showsNamesOnly(page);
    const entries = isOfNames ? [...page] : laterLists(page);
    for (const entry of entries) this.removeEmpty(entry);
    this.uncounted = entries.filter((entry) => this.isUncertain(entry));
    let together = isOfNames ? this.uncounted.length : 1;
    do this.countNext();
    while (--together > 0);
  }

  protected override stop(): void {
    this.uncounted = [];
    for (const answer of this.answers) answer.cancel();
  }

  private countNext(): void {
    const entry = this.uncounted.shift();
    if (entry && this.isUncertain(entry)) this.count(entry);
    else if (entry) {
      this.removeEmpty(entry);
      this.countNext();
    } else if (this.answers.size === 0 && !this.cancelled) this.answer?.complete(this.page);
  }

  /** Whether the entry's list may be empty, and has to be counted. */
  private isUncertain({ data }: TPageEntry): boolean {
    if (!(data instanceof TCategory) || data.hasLoaded) return false;
    switch (data.type.name) {
      case "Collection": {
        const { ItemListId } = data.native as PageEntryRecord;
        return Boolean(ItemListId) && !this.nonEmptyLists.has(data);
      }
      case "Entitlements": // the service knows no rights to shows, only to their seasons and episodes
        return data.itemType !== ItemType.Show;
      case "Bookmarks":
      case "Watched":
        return true;
      default:
        return false;
    }
  }

  private count(entry: TPageEntry): void {
    const category = entry.data as TCategory;
    const isCurated = category.type === CategoryType.Collection;
    const answer = isCurated
      ? this.loadItemListSize.dispatch(category)
      : this.loadSessionItemsSize.dispatch(createPageRequest(category, 0, 0));
    this.answers.add(answer);
    answer.finally(() => {
      this.answers.delete(answer);
      this.removeEmpty(entry);
      if (category.reportedNumItems && isCurated) this.nonEmptyLists.add(category);
      this.countNext();
    });
  }

  /** Also removes a list that has loaded before its turn. */
  private removeEmpty(entry: TPageEntry): void {
    const { data } = entry;
    if (data instanceof TCategory && data.reportedNumItems === 0) this.page.entries.remove(entry);
  }
}
