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
    super.onRegister();
    const { view } = this;
    view.submitted = ({ username }) => {
      const answer = (this.answer = this.forgotPassword.dispatch(String(username)));
      answer.completed.addOnce(() =>
        view.success("A confirmation email has been sent to the address provided."),
      );
      answer.failed.addOnce(({ refused }) =>
        view.showValidationError(refused ? [{ path: "username", message: UNKNOWN }] : null),
      );
      answer.cancelled.addOnce(() => view.enableForm());
    };
  }

  override onRemove(): void {
    this.view.submitted = null;
    this.answer?.cancel();
    this.answer = null;
    super.onRemove();
  }
}
