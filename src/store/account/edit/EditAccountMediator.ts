import { AccountFormData } from "store/account/edit/AccountFormData";
import { FormMediatorBase } from "store/account/edit/FormMediatorBase";
import { EditAccount } from "store/api/account/AccountRequests";
import { TAccount } from "store/api/account/TAccount";
import { need } from "zinject/need";

export class EditAccountMediator extends FormMediatorBase<AccountFormData> {
  private readonly editAccount = need(EditAccount);

  override onRegister(): void {
    super.onRegister();
    this.waitForChanges(this.editAccount.answers);
  }

  protected override createRecord(): AccountFormData {
    return new AccountFormData(this.accountModel.account ?? new TAccount());
  }

  protected override submit(record: AccountFormData): void {
    this.followAndTell(this.editAccount.dispatch(record.changes), "Your details have been saved");
  }
}
