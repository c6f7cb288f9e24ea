import type { AccountAction } from "store/api/account/AccountAction";
import type { PageType } from "store/api/page/PageType";
import type { StaticPaths } from "store/api/page/StaticPaths";

type PathName = { [K in keyof StaticPaths]: StaticPaths[K] extends string ? K : never }[keyof StaticPaths];

/**
 * The name of a page's path in `StaticPaths`, the action that leads there, and the `ScreenType` of its view. The
 * catalogue's views show pages without one. "primary" leads all but the primary profile to the account's main page.
 */
export type AccountRoute = readonly [
  path: PathName,
  action: AccountAction["name"],
  view?: string | null,
  access?: "primary",
];

/** The account's pages, by their kinds. */
export const accountRoutes = {
  Account: ["ACCOUNT", "ShowAccount", "Account"],
  AccountAddCard: ["ACCOUNT_ADD_CARD", "ShowAddCard", "AddCard", "primary"],
  AccountAddCredit: ["ACCOUNT_ADD_CREDIT", "ShowAddCredit", "AddCredit", "primary"],
  AccountBilling: ["ACCOUNT_BILLING", "ShowBilling", "Billing", "primary"],
  AccountChangePassword: ["ACCOUNT_CHANGE_PASSWORD", "ShowEditPassword", "EditPassword", "primary"],
  AccountConfirmed: ["CONFIRM_ACCOUNT", "ShowRegisteredConfirmation", "AccountConfirmation"],
  AccountConfirmedSso: ["CONFIRM_ACCOUNT", "ShowRegisteredConfirmationSso"],
  AccountEdit: ["ACCOUNT_EDIT", "ShowEditAccount", "EditAccount", "primary"],
  AccountLibrary: ["ACCOUNT_LIBRARY", "ShowLibrary"],
  AccountParentalControls: ["ACCOUNT_PARENTAL_CONTROLS", "ShowParentalControls", "ParentalControls"],
  AccountProfileBookmarks: ["ACCOUNT_BOOKMARKS", "ShowBookmarks"],
  AccountProfileChangePin: ["ACCOUNT_PROFILE_CHANGE_PIN", "ShowChangePin", "EditPin"],
  AccountProfileEdit: ["ACCOUNT_PROFILE_EDIT", "ShowEditProfile", "EditProfile"],
  AccountProfileNew: ["ACCOUNT_PROFILE_ADD", "ShowNewProfile", "NewProfile", "primary"],
  AccountProfileRedeemVoucher: ["ACCOUNT_PROFILE_REDEEM_VOUCHER", "ShowRedeemVoucher", "RedeemVoucher"],
  AccountProfileResetPin: ["ACCOUNT_PROFILE_RESET_PIN", "ShowResetPin", "ResetPin"],
  AccountProfileWatched: ["ACCOUNT_WATCHED", "ShowWatched"],
  AccountProfiles: ["ACCOUNT_PROFILES", "ShowProfiles", "Profiles", "primary"],
  AccountRegister: ["REGISTER", "ShowRegister", "Register"],
  AccountResetPassword: ["RESET_PASSWORD", "ShowResetPasswordConfirmation", "PasswordResetConfirmation"],
  AccountSettings: ["ACCOUNT_SETTINGS", "ShowSettings", "Settings"],
} as const satisfies Partial<Record<PageType["name"], AccountRoute>>;

/** The account's pages as a list. */
export const accountRouteList: readonly AccountRoute[] = Object.values(accountRoutes);
