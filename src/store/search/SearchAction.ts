import type { SearchQuery } from "store/api/search/SearchQuery";
import { enumeration, type EnumOf } from "zcore/Enum";

export const SearchAction = enumeration({
  ShowSearchBox: null,
  ShowSearchResults: (results: SearchQuery) => ({ results }),
});
export type SearchAction = EnumOf<typeof SearchAction>;
