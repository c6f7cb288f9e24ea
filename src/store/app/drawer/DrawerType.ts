import { enumeration, type EnumOf } from "zcore/Enum";

export const DrawerType = enumeration({
  Browse: null,
  Search: null,
  Account: null,
  Watchlist: null,
  MultiCategoryMenu: null,
});
export type DrawerType = EnumOf<typeof DrawerType>;
