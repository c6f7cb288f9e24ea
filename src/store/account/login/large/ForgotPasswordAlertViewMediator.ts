import type { Answer } from "app/mvc/Answer";
import { ForgotPassword } from "store/api/account/AccountRequests";
import type { ForgotPasswordAlertView } from "store/account/login/large/ForgotPasswordAlertView";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

const UNKNOWN = "Sorry, we couldn’t find an account matching that email address";

export class ForgotPasswordAlertViewMediator extends Mediator<ForgotPasswordAlertView> {
  private readonly forgotPassword = need(ForgotPassword);
  private answer: Answer | null = null;

  override onRegister(): void {
    this.wire(this.view, { submitted: ({ username }) => this.send(String(username)) });
  }

  override onRemove(): void {
    this.answer?.cancel();
    super.onRemove();
  }

  private send(email: string): void {
    const { view } = this;
    const answer = (this.answer = this.forgotPassword.dispatch(email));
    answer.completed.addOnce(() =>
      view.success("A confirmation email has been sent to the address provided."),
    );
    answer.failed.addOnce(({ refused }) =>
      view.showValidationError(refused ? [{ path: "username", message: UNKNOWN }] : null),
    );
    answer.cancelled.addOnce(() => view.enableForm());
  }
}
