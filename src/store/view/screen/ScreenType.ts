import { enumeration, type EnumOf } from "zcore/Enum";

/** The views of the account's pages that are screens on phones. Tablets show some of them as overlays. */
export const accountTypes = {
  EditAccount: null,
  EditPassword: null,
  EditPin: null,
  ResetPin: null,
  Profiles: null,
  NewProfile: null,
  EditProfile: null,
  RedeemVoucher: null,
  Billing: null,
  AddCard: null,
  AddCredit: null,
  Settings: null,
};

export const ScreenType = enumeration({
  Page: null,
  Startup: null,
  Home: null,
  Catalogue: null,
  CatalogueList: null,
  ItemDetailList: null,
  ItemDetail: null,
  Playback: null,
  Search: null,
  Article: null,
  Error: null,
  Empty: null,
  Account: null,
  AccountMenu: null,
  ...accountTypes,
  Register: null,
  AccountConfirmation: null,
  PasswordResetConfirmation: null,
  ParentalControls: null,
  Purchase: null,
  CastAndCrew: null,
  Recommended: null,
  Trailers: null,
});
export type ScreenType = EnumOf<typeof ScreenType>;
