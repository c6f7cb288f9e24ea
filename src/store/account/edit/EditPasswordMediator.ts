import { FormMediatorBase } from "store/account/edit/FormMediatorBase";
import { ChangePassword, UpdatedPassword } from "store/api/account/AccountRequests";
import { need } from "zinject/need";

export class EditPasswordMediator extends FormMediatorBase<UpdatedPassword> {
  protected override readonly request = need(ChangePassword);

  protected override createRecord(): UpdatedPassword {
    return new UpdatedPassword();
  }

  protected override submit(record: UpdatedPassword): void {
    this.followAndTell(this.request.dispatch(record), "Your password has been changed");
  }
}
