import { AccountMediatorBase, type AccountView } from "store/account/edit/AccountMediatorBase";
import type { AccountOverview } from "store/account/edit/AccountOverview";
import { Accounts } from "store/api/account/Accounts";
import type { TProfile } from "store/api/account/profile/TProfile";

interface OverviewView extends AccountView {
  readonly overview: AccountOverview;
}

export class AccountViewMediator extends AccountMediatorBase<OverviewView> {
  override onRegister(): void {
    this.view.overview.show(null, false, null);
    super.onRegister();
  }

  protected override profileActivated(profile: TProfile): void {
    super.profileActivated(profile);
    const { accountModel, view } = this;
    view.overview.show(profile, accountModel.isPrimaryProfileActive(), accountModel.account);
    this.showWallet();
    if (profile.canPurchase && !profile.wallet) this.loadWallets(() => this.showWallet());
  }

  private showWallet(): void {
    this.view.overview.showWallet(Accounts.getWallet(this.accountModel));
  }
}
