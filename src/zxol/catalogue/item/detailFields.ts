/** The linked records that come with an item's details. */
export const DETAIL_LINKS = "Offers,Metadata,Images,Rating,Trailers,Trailers/Images";

/** The fields of the trailers that come with an item. */
export const TRAILER_FIELDS =
  "Trailers/Id,Trailers/Title,Trailers/ShortDescription,Trailers/ItemType,Trailers/Images/Id," +
  "Trailers/Images/ImageClass,Trailers/MediaItems";

export const DETAIL_FIELDS =
  "Metadata,Images,Offers,MediaItems,Ratings,Id,Title,ShortTitle,Tagline,ShortDescription,LongDescription," +
  "ItemType,ParentId,CreatedDate,AccessEntitlementScopeIds,AverageUserRating,Genres,Badges," +
  `${TRAILER_FIELDS},Categories`;
