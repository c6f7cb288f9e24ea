import { AccountAction } from "store/api/account/AccountAction";
import { ActionInterceptorBase } from "store/api/app/action/ActionInterceptorBase";
import { accountRouteList } from "store/api/page/accountRoutes";

/** Leads to the pages of the account. `AccountActionHandler` opens its prompts. */
export class AccountActionInterceptor extends ActionInterceptorBase<typeof AccountAction> {
  constructor() {
    super(AccountAction);
  }

  protected intercept(action: AccountAction): void {
    const route = accountRouteList.find(([, name]) => name === action.name);
    if (route) this.pushPath(this.staticPaths[route[0]] + queryOf(action));
  }
}

function queryOf(action: AccountAction): string {
  if (action.name === "ShowRegisteredConfirmationSso") return "/?sso";
  const id = "profileId" in action ? action.profileId : null;
  return id === null ? "" : `/?id=${encodeURIComponent(id)}`;
}
