import { entity, Query } from "odata/Query";
import { TCategory } from "store/api/category/TCategory";
import { ItemType } from "store/api/item/ItemType";
import { isOf, valueNamed } from "zcore/Enum";
import { capitalize } from "zcore/util/Strings";
import { need } from "zinject/need";
import { CatalogueCommand } from "zxol/catalogue/CatalogueCommand";
import type { Ticket } from "zxol/account/profile/ProfileModel";
import { CategoryLinkContributorDefault } from "zxol/catalogue/CategoryLinkContributorDefault";
import { addListFilter, listParametersOf } from "zxol/catalogue/category/ItemLists";
import { FilterFormatter } from "zxol/catalogue/filter/FilterFormatter";
import { fill } from "zxol/page/PageBuilder";
import { addDevice } from "zxol/util/addTicket";

/** The service's record of a curated list. */
export interface ItemListRecord {
  /** May hold parameters of the list: "Best of {genre}". */
  readonly Name?: string;
  /** The kind of its items; empty, or several, where they are mixed. */
  readonly ListType?: string;
  readonly ShortDescription?: string;
  readonly LongDescription?: string;
  readonly Images?: readonly { readonly Id: string; readonly ImageClass: string }[];
}

export class LoadItemListDetailsCommand extends CatalogueCommand<TCategory> {
  private readonly category = need(TCategory);
  private readonly linkContributor = need(CategoryLinkContributorDefault);

  static query(category: TCategory, ticket: Ticket): Query {
    const query = Query.on(entity("ItemLists", category.id))
      .select("Name,ListType,Images,LongDescription,ShortDescription")
      .expand("Images");
    return addListFilter(addDevice(query, ticket), category);
  }

  override execute(): void {
    const query = LoadItemListDetailsCommand.query(this.category, this.profileModel.ticket);
    this.load(query);
  }

  protected override loadCompleted(list: ItemListRecord): void {
    const { category } = this;
    category.title = fill(list.Name, listParametersOf(category));
    category.description = list.ShortDescription ?? "";
    category.longDescription = list.LongDescription ?? "";
    category.itemType = typeNamed(list.ListType) ?? category.itemType;
    // The image resolver finds the list's pictures in the entry's record.
    if (category.native) Object.assign(category.native, { data: list });
    else Object.assign(category, { native: list });
    this.linkContributor.attemptLinkContribution(category, list);
    FilterFormatter.removeUnusedFilterGroups(category);
    category.loaded.dispatch(category);
    this.completed(category);
  }
}

/** The kind that all items of a list have; null where they are mixed or the service doesn't say. */
export function typeNamed(name = ""): ItemType | null {
  if (!name || name.includes(",")) return null;
  const type = valueNamed(ItemType, capitalize(name));
  return isOf(ItemType, type) ? type : ItemType.Unknown;
}
