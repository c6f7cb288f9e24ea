import { enumeration, type EnumOf } from "zcore/Enum";

/** What the header does with the drawer. */
export const DrawerAction = enumeration({
  Browse: null,
  Search: null,
  Account: null,
  Watchlist: null,
  Hide: null,
});
export type DrawerAction = EnumOf<typeof DrawerAction>;
