import { FormMediatorBase } from "store/account/edit/FormMediatorBase";
import { ChangePassword, UpdatedPassword } from "store/api/account/AccountRequests";
import { AuthOutcome } from "store/api/account/AuthOutcome";
import { messagesOf } from "store/api/util/ValidationErrorParser";
import { need } from "zinject/need";

export class EditPasswordMediator extends FormMediatorBase<UpdatedPassword> {
  private readonly changePassword = need(ChangePassword);
  private readonly authOutcome = need(AuthOutcome);

  protected override createRecord(): UpdatedPassword {
    return new UpdatedPassword();
  }

  /** A wrong old password comes as the outcome of its try, and leaves the request open for another one. */
  protected override submit(record: UpdatedPassword): void {
    const answer = this.changePassword.dispatch(record);
    const refused = this.authOutcome.failed.add((error) => {
      answer.cancel();
      const messages = messagesOf(error);
      this.view.form.showValidationError(messages?.map((said) => ({ ...said, path: "oldPassword" })) ?? null);
    });
    this.mediate(refused);
    answer.finally(() => refused.remove());
    this.follow(answer, () => this.succeed("Your password has been changed"));
  }
}
