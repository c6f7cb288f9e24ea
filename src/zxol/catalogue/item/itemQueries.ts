import { entity, Query } from "odata/Query";
import { ItemType } from "store/api/item/ItemType";
import type { TItem } from "store/api/item/TItem";
import type { Ticket } from "zxol/account/profile/ProfileModel";
import { DETAIL_FIELDS, DETAIL_LINKS } from "zxol/catalogue/item/detailFields";
import { addTicket } from "zxol/util/addTicket";

const SCHEDULE =
  "ChannelId,Id,ExternalUniqueId,ShowId,Show/Id,Show/Title,Show/Images/Id,Show/Images/ImageClass,ItemId,StartTime," +
  "EndTime,CC,HD,Title,ShortTitle,EpisodeTitle,EpisodeNumber,SeasonNumber,ReleaseYear,ProgramType,Description,Rating," +
  "Images/Id,Images/ImageClass";

const CHILD_FIELDS =
  "Id,Title,ShortTitle,Tagline,ShortDescription,LongDescription,ItemType,ParentId,CreatedDate," +
  "Metadata,Images/Id,Images/ImageClass,Ratings," +
  "AccessEntitlementScopeIds,AverageUserRating,Genres,Offers,Badges,Categories";

/** The order of an item's children. The service wants to know which kind's metadata has the number. */
const ORDERS: Partial<Record<string, string>> = {
  Season: "cast(Metadata,'Norquill.Xol.Domain.Entities.EpisodeMetadata')/EpisodeNumber",
  Show: "cast(Metadata,'Norquill.Xol.Domain.Entities.SeasonMetadata')/SeasonNumber",
};

export function detailQuery({ id, type }: TItem, ticket: Ticket): Query {
  const query =
    type === ItemType.Schedule
      ? Query.on(entity("EpgSchedules", id)).expand("Images,Show,Show/Images").select(SCHEDULE)
      : Query.on(entity("Items", id)).expand(DETAIL_LINKS).select(DETAIL_FIELDS);
  return addTicket(query, ticket);
}

/** Null for a kind of item that has no children. */
export function childrenQuery(id: string, { name }: ItemType, ticket: Ticket): Query | null {
  const order = ORDERS[name];
  if (!order) return null;
  const query = Query.on(entity("Items", id)).about("ChildItems");
  query.expand("Metadata,Images,Ratings,Offers").select(CHILD_FIELDS);
  return addTicket(query, ticket).parameter("$orderby", order);
}
