import { entity, Query } from "odata/Query";
import { ODataService } from "odata/ODataService";
import { TCategory } from "store/api/category/TCategory";
import { ItemType } from "store/api/item/ItemType";
import { isOf, valueNamed } from "zcore/Enum";
import { capitalize } from "zcore/util/Strings";
import { need } from "zinject/need";
import { ProfileModel, type Ticket } from "zxol/account/profile/ProfileModel";
import { addListFilter, listParametersOf } from "zxol/catalogue/category/listParametersOf";
import { FilterFormatter } from "zxol/catalogue/filter/FilterFormatter";
import { ODataServiceCommand } from "zxol/common/ODataServiceCommand";

/** What the service tells of a curated list. */
export interface ItemListRecord {
  /** May hold parameters of the list: "Best of {genre}". */
  readonly Name?: string;
  /** The kind of its items; empty, or several, where they are mixed. */
  readonly ListType?: string;
  readonly ShortDescription?: string;
  readonly LongDescription?: string;
  readonly Images?: readonly { readonly Id: string; readonly ImageClass: string }[];
}

export class LoadItemListDetailsCommand extends ODataServiceCommand<TCategory> {
  private readonly category = need(TCategory);
  private readonly service = need(ODataService, "CdnData");
  private readonly profileModel = need(ProfileModel);

  static query(category: TCategory, { deviceId, subscriptionId }: Ticket): Query {
    const query = Query.on(entity("ItemLists", category.id))
      .select("Name,ListType,Images,LongDescription,ShortDescription")
      .expand("Images")
      .parameter("device", deviceId)
      .parameter("subscriptions", subscriptionId);
    return addListFilter(query, category);
  }

  override execute(): void {
    const query = LoadItemListDetailsCommand.query(this.category, this.profileModel.ticket);
    this.loader = this.service.createLoader(query);
    this.loader.load();
  }

  protected override loadCompleted(list: ItemListRecord): void {
    const { category } = this;
    category.title = fill(list.Name ?? "", listParametersOf(category));
    category.description = list.ShortDescription ?? "";
    category.longDescription = list.LongDescription ?? "";
    category.itemType = typeNamed(list.ListType) ?? category.itemType;
    // The entry's record keeps what came: pictures of the list are found there.
    if (category.native) Object.assign(category.native, { data: list });
    else Object.assign(category, { native: list });
    FilterFormatter.removeUnusedFilterGroups(category);
    category.loaded.dispatch(category);
    this.completed(category);
  }
}

/** Null where the service leaves it open. */
function typeNamed(name = ""): ItemType | null {
  if (!name || name.includes(",")) return null;
  const type = valueNamed(ItemType, capitalize(name));
  return isOf(ItemType, type) ? type : ItemType.Unknown;
}

function fill(template: string, parameters: ReadonlyMap<string, string>): string {
  return template.replace(/\{([^{}]+)\}/g, (token, name: string) =>
    capitalize(parameters.get(name) ?? token),
  );
}
