import type { ItemType } from "store/api/item/ItemType";
import { enumeration, type EnumOf } from "zcore/Enum";

/**
 * The kinds of pages. The service names these members, and all that begin with "Account" are pages of the
 * account.
 */
export const PageType = enumeration({
  Home: null,
  Standard: null,
  SingleCategory: null,
  /** Several categories of one kind of item. */
  MultiCategory: (itemType: ItemType) => ({ itemType }),
  Credit: null,
  ItemDetail: null,
  ItemCredits: null,
  ItemRelated: null,
  ItemTrailers: null,
  ItemCheckout: null,
  Search: null,
  Watch: null,
  Article: null,
  AccountRegister: null,
  AccountConfirmed: null,
  AccountConfirmedSso: null,
  Account: null,
  AccountLibrary: null,
  AccountSettings: null,
  AccountProfiles: null,
  AccountEdit: null,
  AccountResetPassword: null,
  AccountBilling: null,
  AccountAddCard: null,
  AccountAddCredit: null,
  AccountChangePassword: null,
  AccountProfileBookmarks: null,
  AccountProfileWatched: null,
  AccountProfileChangePin: null,
  AccountProfileResetPin: null,
  AccountProfileRedeemVoucher: null,
  AccountProfileNew: null,
  AccountProfileEdit: null,
  AccountParentalControls: null,
  Unknown: null,
  /** The product's own: "AccountWelcome", "PlaybackRestricted". */
  Custom: (custom: string) => ({ custom }),
});
export type PageType = EnumOf<typeof PageType>;

/** The part of the store that a page belongs to. */
export const PageRealm = enumeration({ Tv: null, Movie: null, Account: null, Unknown: null });
export type PageRealm = EnumOf<typeof PageRealm>;
