import { TDataRequest } from "app/model/TDataRequest";
import type { Results } from "odata/JsonTranscoder";
import type { Query } from "odata/Query";
import type { TCategory } from "store/api/category/TCategory";
import { need } from "zinject/need";
import { CatalogueCommand } from "zxol/catalogue/CatalogueCommand";
import { askForPage, fillPage, isHeld } from "zxol/catalogue/category/ItemsPage";
import { ItemMerger } from "zxol/catalogue/ItemMerger";
import type { ItemRecord } from "zxol/catalogue/ItemRecord";

/**
 * Base of the commands that load a page of a category from the catalogue. A page that the category holds already costs
 * no request.
 */
export abstract class LoadItemsCommandBase<Entry = ItemRecord> extends CatalogueCommand<TCategory> {
  protected readonly request = need(TDataRequest<TCategory>);
  protected readonly itemMerger = need(ItemMerger);

  /** Whether the service is to say how long the list is. */
  protected readonly includeInlineCount: boolean = true;

  protected get category(): TCategory {
    return this.request.data!;
  }

  override execute(): void {
    if (isHeld(this.request)) {
      this.completed(this.category);
      return;
    }
    const { ticket } = this.profileModel;
    const query = askForPage(this.buildQuery(), ticket, this.request, this.includeInlineCount);
    this.load(query);
  }

  /** Asks for the whole list. */
  protected abstract buildQuery(): Query;

  /** The items that the entries of the service's list stand for. */
  protected getItems(entries: readonly Entry[]): readonly (ItemRecord | undefined)[] {
    return entries as readonly ItemRecord[];
  }

  protected override loadCompleted({ results, __count }: Results<Entry>): void {
    fillPage(this.request, this.itemMerger.mergeEach(this.getItems(results)), __count);
    this.completed(this.category);
  }
}
