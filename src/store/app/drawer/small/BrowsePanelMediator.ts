import { AccountModel } from "store/api/account/AccountModel";
import { Logout } from "store/api/account/AccountRequests";
import { History } from "store/api/app/history/History";
import type { BrowsePanel } from "store/app/drawer/small/BrowsePanel";
import { StoreNavigation } from "store/app/StoreNavigation";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

/** Comes with each opening of the panel, and finds the page that the user is on. */
export class BrowsePanelMediator extends Mediator<BrowsePanel> {
  private readonly accountModel = need(AccountModel);
  private readonly history = need(History);
  private readonly storeNavigation = need(StoreNavigation);
  private readonly logout = need(Logout);

  override onRegister(): void {
    const { view, accountModel, storeNavigation } = this;
    const showAccount = () => (view.signedIn = accountModel.knownProfile !== null);
    this.mediate(accountModel.profileActivated.add(showAccount));
    this.mediate(view.signOut.add(() => void this.logout.dispatch()));
    showAccount();
    view.menu.data = storeNavigation.menuLinks;
    view.menu.selectedLink = storeNavigation.findLinkWithPath(this.history.entry.url.path);
  }
  /** The menu stays as it is, and no longer follows its links. */
  override onRemove(): void {
    this.view.menu.data = null;
    super.onRemove();
  }
}
