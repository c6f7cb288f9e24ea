import { Query } from "odata/Query";
import { ItemType } from "store/api/item/ItemType";

export interface ItemsQuestion {
  readonly filter?: string | null;
  /** Null for the service's own order. */
  readonly order?: string | null;
  /** The items' kind, where all are of one. */
  readonly itemType?: ItemType;
  /** Whether the resource lists something else, which holds the item. */
  readonly nested?: boolean;
}

const FIELDS =
  "CustomId,Id,Title,ShortTitle,Tagline,ShortDescription,ItemType,ParentId,CreatedDate,$," +
  "Images/Id,Images/ImageClass,Ratings,AccessEntitlementScopeIds,AverageUserRating,Genres,Offers,Badges,Categories";
/** The kinds whose tiles need only `METADATA`. Others have numbers in theirs, which tiles show. */
const PLAIN: readonly ItemType[] = [ItemType.Movie, ItemType.Show, ItemType.Trailer];
const METADATA = "Metadata/ReleaseYear,Metadata/ChildCount,Metadata/GrandChildCount";

/** Asks for items with all that tiles and lists show of them. */
export function itemsQuery(resource: string, question: ItemsQuestion = {}): Query {
  const { filter, order, itemType = ItemType.Unknown, nested = false } = question;
  const fields = FIELDS.replace("$", PLAIN.includes(itemType) ? METADATA : "Metadata");
  const query = Query.on(resource);
  if (filter) query.filter(filter);
  if (nested)
    query
      .expand("Item,Item/Metadata,Item/Images,Item/Rating,Item/Offers")
      .select(fields.replace(/(^|,)/g, "$1Item/"));
  else query.expand("Metadata,Images,Ratings,Offers").select(fields);
  return order ? query.orderBy(order) : query;
}

/** The condition for items of one kind; none where any will do. */
export function ofType(itemType: ItemType): string[] {
  return itemType === ItemType.Unknown ? [] : [`ItemType eq '${itemType.name.toLowerCase()}'`];
}
