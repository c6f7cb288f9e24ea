import { enumeration, type EnumOf } from "zcore/Enum";

export const CategoryType = enumeration({
  Unknown: null,
  Genres: null,
  Keyword: null,
  Alphabetical: null,
  ItemRecs: null,
  Children: null,
  Credit: null,
  Collection: null,
  Entitlements: null,
  Bookmarks: null,
  Watched: null,
  Trailers: null,
  Custom: (custom: string) => ({ custom }),
});
export type CategoryType = EnumOf<typeof CategoryType>;
