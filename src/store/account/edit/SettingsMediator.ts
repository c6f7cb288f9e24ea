import type { Answer } from "app/mvc/Answer";
import { AccountFormData } from "store/account/edit/AccountFormData";
import { AccountMediatorBase, type AccountView } from "store/account/edit/AccountMediatorBase";
import type { AccountSettingsView } from "store/account/edit/AccountSettingsView";
import { EditAccount } from "store/api/account/AccountRequests";
import type { TProfile } from "store/api/account/profile/TProfile";
import { TAccount } from "store/api/account/TAccount";
import { need } from "zinject/need";

interface SettingsView extends AccountView {
  readonly settings: AccountSettingsView;
}

/** Shows the stored settings, also after a change that was refused or cancelled. */
export class SettingsMediator<V extends SettingsView = SettingsView> extends AccountMediatorBase<V> {
  private readonly editAccount = need(EditAccount);

  override onRegister(): void {
    super.onRegister();
    this.wire(this.view.settings, {
      accountSettingsChanged: ({ changes }) => this.follow(this.editAccount.dispatch(changes)),
    });
    // The user may have left a change that is still under way.
    for (const answer of this.editAccount.answers) this.follow(answer);
  }

  protected override profileActivated(profile: TProfile): void {
    super.profileActivated(profile);
    this.showStored();
  }

  private follow(answer: Answer): void {
    this.view.settings.canChange = false;
    this.mediate(answer.settled.add(() => this.showStored()));
  }

  private showStored(): void {
    const { account } = this.accountModel;
    const { settings } = this.view;
    settings.data = new AccountFormData(account ?? new TAccount());
    settings.canChange = account !== null;
  }
}
