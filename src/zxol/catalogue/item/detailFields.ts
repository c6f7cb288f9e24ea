/** What the service is asked for where an item shows as a whole. */
export const DETAIL_LINKS = "Offers,Metadata,Images,Rating,Trailers,Trailers/Images";

/** Of each trailer that comes with an item. */
export const TRAILER_FIELDS =
  "Trailers/Id,Trailers/Title,Trailers/ShortDescription,Trailers/ItemType,Trailers/Images/Id," +
  "Trailers/Images/ImageClass,Trailers/MediaItems";

export const DETAIL_FIELDS =
  "Metadata,Images,Offers,MediaItems,Ratings,Id,Title,ShortTitle,Tagline,ShortDescription,LongDescription," +
  "ItemType,ParentId,CreatedDate,AccessEntitlementScopeIds,AverageUserRating,Genres,Badges," +
  `${TRAILER_FIELDS},Categories`;
