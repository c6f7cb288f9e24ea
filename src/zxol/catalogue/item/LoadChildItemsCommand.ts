import type { Results } from "odata/JsonTranscoder";
import { ODataService } from "odata/ODataService";
import { entity, Query } from "odata/Query";
import { TItem } from "store/api/item/TItem";
import { SelectableList } from "zdata/SelectableList";
import { need } from "zinject/need";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { ItemMerger } from "zxol/catalogue/ItemMerger";
import type { ItemRecord } from "zxol/catalogue/ItemRecord";
import { ODataServiceCommand } from "zxol/common/ODataServiceCommand";
import { addDevice } from "zxol/util/addTicket";

const FIELDS =
  "Id,Title,ShortTitle,Tagline,ShortDescription,LongDescription,ItemType,ParentId,CreatedDate," +
  "Metadata,Images/Id,Images/ImageClass,Ratings," +
  "AccessEntitlementScopeIds,AverageUserRating,Genres,Offers,Badges,Categories";

/** Only the metadata of some kinds has these, so the service wants to know whose it is. */
const ORDERS: Partial<Record<string, string>> = {
  Season: "cast(Metadata,'Norquill.Xol.Domain.Entities.EpisodeMetadata')/EpisodeNumber",
  Show: "cast(Metadata,'Norquill.Xol.Domain.Entities.SeasonMetadata')/SeasonNumber",
};

export class LoadChildItemsCommand extends ODataServiceCommand<TItem> {
  private readonly item = need(TItem);
  private readonly service = need(ODataService, "CdnData");
  private readonly profileModel = need(ProfileModel);
  private readonly itemMerger = need(ItemMerger);

  override execute(): void {
    const { item } = this;
    const order = ORDERS[item.type.name];
    if (!order) {
      this.completed(item);
      return;
    }
    const query = Query.on(entity("Items", item.id)).about("ChildItems");
    query.expand("Metadata,Images,Ratings,Offers").select(FIELDS);
    addDevice(query, this.profileModel.ticket).parameter("$orderby", order);
    this.loader = this.service.createLoader(query);
    this.loader.load();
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
