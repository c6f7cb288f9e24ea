import { AccountAction } from "store/api/account/AccountAction";
import { ActionInterceptorBase } from "store/api/app/action/ActionInterceptorBase";
import type { StaticPaths } from "store/api/page/StaticPaths";

/** The page of each action that has one, by its name among the store's paths. */
const pages = {
  ShowRegister: "REGISTER",
  ShowRegisteredConfirmation: "CONFIRM_ACCOUNT",
  ShowRegisteredConfirmationSso: "CONFIRM_ACCOUNT",
  ShowResetPasswordConfirmation: "RESET_PASSWORD",
  ShowAccount: "ACCOUNT",
  ShowEditAccount: "ACCOUNT_EDIT",
  ShowLibrary: "ACCOUNT_LIBRARY",
  ShowBookmarks: "ACCOUNT_BOOKMARKS",
  ShowWatched: "ACCOUNT_WATCHED",
  ShowEditPassword: "ACCOUNT_CHANGE_PASSWORD",
  ShowChangePin: "ACCOUNT_PROFILE_CHANGE_PIN",
  ShowResetPin: "ACCOUNT_PROFILE_RESET_PIN",
  ShowBilling: "ACCOUNT_BILLING",
  ShowProfiles: "ACCOUNT_PROFILES",
  ShowNewProfile: "ACCOUNT_PROFILE_ADD",
  ShowEditProfile: "ACCOUNT_PROFILE_EDIT",
  ShowAddCard: "ACCOUNT_ADD_CARD",
  ShowAddCredit: "ACCOUNT_ADD_CREDIT",
  ShowRedeemVoucher: "ACCOUNT_PROFILE_REDEEM_VOUCHER",
  ShowSettings: "ACCOUNT_SETTINGS",
  ShowParentalControls: "ACCOUNT_PARENTAL_CONTROLS",
} satisfies Partial<Record<AccountAction["name"], keyof StaticPaths>>;

/** Leads to the pages of the account. `AccountActionHandler` opens its prompts. */
export class AccountActionInterceptor extends ActionInterceptorBase<typeof AccountAction> {
  constructor() {
    super(AccountAction);
  }

  protected intercept(action: AccountAction): void {
    if (!(action.name in pages)) return;
    this.pushPath(this.staticPaths[pages[action.name as keyof typeof pages]] + queryOf(action));
  }
}

function queryOf(action: AccountAction): string {
  if (action.name === "ShowRegisteredConfirmationSso") return "/?sso";
  const id = "profileId" in action ? action.profileId : null;
  return id === null ? "" : `/?id=${encodeURIComponent(id)}`;
}
