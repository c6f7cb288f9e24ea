import { accountRouteList } from "store/api/page/accountRoutes";
import { PageGuard } from "store/api/page/PageGuard";
import { StaticPaths } from "store/api/page/StaticPaths";
import { need } from "zinject/need";
import { AccountModel } from "zxol/account/AccountModel";

const accountPage = /^\/account(\/|$)/;
const checkoutPage = /\/[^/]+\/checkout$/;

/** Has signed-out users sign in for the account's pages, and leads profiles away from pages closed to them. */
export class ZxolPageGuard extends PageGuard {
  private readonly accountModel = need(AccountModel);
  private readonly staticPaths = need(StaticPaths);

  override get defaultRedirectPath(): string {
    return this.staticPaths.HOME;
  }

  override requiresLogin(address: string): boolean {
    const path = plain(address);
    return !this.accountModel.active && (accountPage.test(path) || checkoutPage.test(path));
  }

  override verifyPath(address: string): string {
    const { staticPaths, accountModel } = this;
    const path = plain(address);
    if (path === staticPaths.REGISTER && accountModel.active) return staticPaths.HOME;
    if (this.isForPrimaryProfile(path) && accountModel.active && !this.isPrimaryProfileActive)
      return staticPaths.ACCOUNT;
    if (checkoutPage.test(path) && !this.canPurchase) return staticPaths.HOME;
    return address;
  }

  private get isPrimaryProfileActive(): boolean {
    return this.accountModel.storeAccountModel.isPrimaryProfileActive();
  }

  private get canPurchase(): boolean {
    const { active, activeProfile } = this.accountModel;
    return active && activeProfile !== null && activeProfile.canPurchase;
  }

  private isForPrimaryProfile(address: string): boolean {
    return accountRouteList.some(
      ([path, , , access]) => access === "primary" && this.staticPaths[path] === address,
    );
  }
}

/** The address without query, last "/" and capitals, to compare it with a page's path. */
const plain = (address: string) =>
  address
    .replace(/[?#].*/, "")
    .replace(/(.)\/+$/, "$1")
    .toLowerCase();
