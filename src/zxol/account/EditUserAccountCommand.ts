import type { ActionSequence } from "app/mvc/ActionSequence";
import { ServiceError } from "app/mvc/ServiceError";
import { AccountChanges } from "store/api/account/AccountRequests";
import type { TAccount } from "store/api/account/TAccount";
import { need } from "zinject/need";
import { EditAccountDetails } from "zxol/account/AccountRequests";
import { AccountCommand } from "zxol/account/auth/AccountCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";
import { EditAccountProfile } from "zxol/account/profile/ProfileRequests";

/** Changes the account and its primary profile, which make up one form. */
export class EditUserAccountCommand extends AccountCommand<TAccount> {
  private readonly changes = need(AccountChanges);
  private readonly editAccountDetails = need(EditAccountDetails);
  private readonly editAccountProfile = need(EditAccountProfile);

  protected override readonly scope = TokenScope.Settings;

  override execute(): void {
    const id = this.changes.profile?.id;
    if (id && id === this.accountModel.account?.profile?.id) super.execute();
    else this.failed(new ServiceError(ServiceError.UNKNOWN, "Account Profile ID does not match."));
  }

  protected override addCustomSteps(sequence: ActionSequence): void {
    const { changes } = this;
    const { profile, ...details } = changes;
    const { id: _id, ...fields } = profile!;
    if (Object.keys(details).length > 0)
      sequence.add("Edit Account Details", () => this.editAccountDetails.dispatch(changes));
    if (Object.keys(fields).length > 0)
      sequence.add("Edit Primary Profile", () => this.editAccountProfile.dispatch(profile!));
  }

  protected override execute2(): void {
    this.completed(this.accountModel.account!);
  }
}
