import { FormMediatorBase } from "store/account/edit/FormMediatorBase";
import { ChangePassword, UpdatedPassword } from "store/api/account/AccountRequests";
import { need } from "zinject/need";

export class EditPasswordMediator extends FormMediatorBase<UpdatedPassword> {
  private readonly changePassword = need(ChangePassword);

  protected override createRecord(): UpdatedPassword {
    return new UpdatedPassword();
  }

  protected override submit(record: UpdatedPassword): void {
    this.followProof(this.changePassword.dispatch(record), "oldPassword", () =>
      this.succeed("Your password has been changed"),
    );
  }
}
