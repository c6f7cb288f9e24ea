import { AccountMediatorBase, type AccountView } from "store/account/edit/AccountMediatorBase";
import type { AccountOverview } from "store/account/edit/AccountOverview";
import { Accounts } from "store/api/account/Accounts";
import type { TProfile } from "store/api/account/profile/TProfile";
import { LoadSavedPaymentMethods } from "store/api/commerce/CommerceRequests";
import { need } from "zinject/need";

interface OverviewView extends AccountView {
  readonly overview: AccountOverview;
}

export class AccountViewMediator extends AccountMediatorBase<OverviewView> {
  private readonly loadSavedPaymentMethods = need(LoadSavedPaymentMethods);

  override onRegister(): void {
    this.view.overview.show(null, false, null);
    super.onRegister();
  }

  protected override profileActivated(profile: TProfile): void {
    super.profileActivated(profile);
    const { accountModel, view } = this;
    view.overview.show(profile, accountModel.isPrimaryProfileActive(), accountModel.account);
    this.showWallet();
    // The wallets come with the cards.
    if (profile.canPurchase && !profile.wallet)
      this.mediate(this.loadSavedPaymentMethods.dispatch().completed.add(() => this.showWallet()));
  }

  private showWallet(): void {
    this.view.overview.showWallet(Accounts.getWallet(this.accountModel));
  }
}
