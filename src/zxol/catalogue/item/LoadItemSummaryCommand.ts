import { entity, Query } from "odata/Query";
import { TItem } from "store/api/item/TItem";
import { need } from "zinject/need";
import { CatalogueCommand } from "zxol/catalogue/CatalogueCommand";
import { ItemCache } from "zxol/catalogue/ItemCache";
import { ItemMerger } from "zxol/catalogue/ItemMerger";
import type { ItemRecord } from "zxol/catalogue/ItemRecord";
import { addTicket } from "zxol/util/addTicket";

const FIELDS =
  "Id,Title,ShortTitle,Tagline,ShortDescription,ItemType,ParentId,CreatedDate,Metadata," +
  "Images/Id,Images/ImageClass,Ratings,AccessEntitlementScopeIds," +
  "AverageUserRating,Genres,Badges,Offers,Categories";

export class LoadItemSummaryCommand extends CatalogueCommand<TItem> {
  private readonly item = need(TItem);
  private readonly itemCache = need(ItemCache);
  private readonly itemMerger = need(ItemMerger);

  override execute(): void {
    const { id } = this.item;
    const held = this.itemCache.get(id);
    if (held) {
      this.completed(held);
      return;
    }
    const query = Query.on(entity("Items", id)).expand("Metadata,Images,Ratings,Offers").select(FIELDS);
    this.load(addTicket(query, this.profileModel.ticket));
  }

  protected override loadCompleted(record: ItemRecord): void {
    const [item] = this.itemMerger.merge(record);
    if (!item) throw new Error(`The store shows nothing of the kind "${record.ItemType}"`);
    this.completed(item);
  }
}
