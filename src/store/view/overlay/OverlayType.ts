import { accountTypes } from "store/view/screen/ScreenType";
import { enumeration, type EnumOf } from "zcore/Enum";

export const OverlayType = enumeration({
  Page: null,
  ItemDetail: null,
  ItemOffers: null,
  Login: null,
  Test: null,
  SearchBox: null,
  RateItem: null,
  SortFilter: null,
  Register: null,
  RegistrationPending: null,
  AccountConfirmation: null,
  PasswordResetConfirmation: null,
  Account: null,
  ...accountTypes,
  ParentalControls: null,
});
export type OverlayType = EnumOf<typeof OverlayType>;
