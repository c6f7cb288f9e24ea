import type { Results } from "odata/JsonTranscoder";
import { TItem } from "store/api/item/TItem";
import { SelectableList } from "zdata/SelectableList";
import { need } from "zinject/need";
import { CatalogueCommand } from "zxol/catalogue/CatalogueCommand";
import { childrenQuery } from "zxol/catalogue/item/itemQueries";
import { ItemMerger } from "zxol/catalogue/ItemMerger";
import type { ItemRecord } from "zxol/catalogue/ItemRecord";

export class LoadChildItemsCommand extends CatalogueCommand<TItem> {
  private readonly item = need(TItem);
  private readonly itemMerger = need(ItemMerger);

  override execute(): void {
    const { item } = this;
    const query = childrenQuery(item.id, item.type, this.profileModel.ticket);
    if (query) this.load(query);
    else this.completed(item);
  }

  protected override loadCompleted({ results }: Results<ItemRecord>): void {
    const { item } = this;
    const children = this.itemMerger.merge(results);
    for (const child of children) child.parent = item;
    item.childItems ??= new SelectableList<TItem>();
    item.childItems.clear();
    item.childItems.addAll(children);
    this.completed(item);
  }
}
