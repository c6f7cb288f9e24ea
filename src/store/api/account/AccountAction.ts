import type { TProfile } from "store/api/account/profile/TProfile";
import { enumeration, type EnumOf } from "zcore/Enum";

const forProfile = (profileId: string | null) => ({ profileId });

export const AccountAction = enumeration({
  ShowLogin: null,
  ShowAccountLogin: (detail?: unknown) => ({ detail }),
  ShowProfileLogin: (detail?: unknown) => ({ detail }),
  ShowProfileAuthentication: null,
  /** `TProfile.NULL` lets the user choose. */
  ShowSwitchProfile: (profile: TProfile) => ({ profile }),
  ShowLogout: null,
  ShowForgotPassword: (email: string) => ({ email }),
  ShowSignup: null,
  ShowRegister: null,
  ShowRegistrationPending: null,
  ShowRegisteredConfirmation: null,
  ShowRegisteredConfirmationSso: null,
  ShowResetPasswordConfirmation: null,
  ShowAccount: null,
  ShowEditAccount: null,
  ShowLibrary: null,
  ShowBookmarks: null,
  ShowWatched: null,
  ShowEditPassword: null,
  ShowChangePin: null,
  ShowResetPin: null,
  ShowBilling: null,
  ShowProfiles: null,
  ShowNewProfile: null,
  ShowCurrentProfile: null,
  ShowEditProfile: forProfile,
  ShowAddCard: null,
  /** "" stands for the account's own wallet. */
  ShowAddCredit: forProfile,
  ShowRedeemVoucher: forProfile,
  ShowSettings: null,
  SwapRegisteredDevice: null,
  ShowConfirmPin: (detail: unknown) => ({ detail }),
  ShowDownloads: null,
  ShowParentalControls: null,
});
export type AccountAction = EnumOf<typeof AccountAction>;
