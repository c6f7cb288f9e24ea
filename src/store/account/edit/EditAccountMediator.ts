import { AccountFormData } from "store/account/edit/AccountFormData";
import { FormMediatorBase } from "store/account/edit/FormMediatorBase";
import { EditAccount } from "store/api/account/AccountRequests";
import { TAccount } from "store/api/account/TAccount";
import { need } from "zinject/need";

export class EditAccountMediator extends FormMediatorBase<AccountFormData> {
  protected override readonly request = need(EditAccount);

  protected override createRecord(): AccountFormData {
    return new AccountFormData(this.accountModel.account ?? new TAccount());
  }

  protected override submit(record: AccountFormData): void {
    this.followAndTell(this.request.dispatch(record.changes), "Your details have been saved");
  }
}
