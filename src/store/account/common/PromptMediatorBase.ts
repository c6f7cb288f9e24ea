import type { Alert } from "app/alert/Alert";
import { AlertModel } from "app/alert/AlertModel";
import { kept } from "app/model/StateEntity";
import type { ServiceError } from "app/mvc/ServiceError";
import { AccountModel } from "store/api/account/AccountModel";
import type { GetAccountCredentials } from "store/api/account/AccountRequests";
import { AuthOutcome } from "store/api/account/AuthOutcome";
import type { Credentials } from "store/api/account/Credentials";
import type { GetProfileCredentials } from "store/api/account/profile/ProfileRequests";
import { messagesOf } from "store/api/util/ValidationErrorParser";
import type { FormAlertViewBase } from "store/account/common/large/FormAlertViewBase";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

interface PromptState {
  /** Whether the prompt's last answer is still being checked. */
  isTrying: boolean;
  /** Why that answer has failed. A prompt below another alert shows it when it comes back. */
  failure: ServiceError | null;
}

/**
 * Answers a request for credentials with what the user types, try after try. The prompt closes after a right answer, or
 * when no credentials are needed any more, even while another alert covers it. Closing the prompt cancels the request.
 */
export abstract class PromptMediatorBase<V extends FormAlertViewBase> extends Mediator<V> {
  protected readonly accountModel = need(AccountModel);
  private readonly alertModel = need(AlertModel);
  private readonly authOutcome = need(AuthOutcome);
  protected abstract readonly request: GetAccountCredentials | GetProfileCredentials;

  private alert: Alert | null = null;

  protected abstract credentialsFrom(values: Record<string, unknown>): Credentials;

  override onRegister(): void {
    const { view, request, authOutcome } = this;
    const alert = (this.alert = view.data);
    if (!alert) return;
    const state = kept<PromptState>(alert.state);
    alert.state.destroy ??= this.follow(alert);
    this.wire<FormAlertViewBase>(view, {
      submitted: (values) => {
        Object.assign(state, { isTrying: true, failure: null });
        request.complete(this.credentialsFrom(values));
      },
    });
    const showFailure = (error: ServiceError) => {
      if (!state.isTrying) return;
      state.isTrying = false;
      view.showValidationError(messagesOf(error));
    };
    this.mediate(authOutcome.failed.add(showFailure));
    if (state.failure) showFailure(state.failure);
  }

  override onRemove(): void {
    const { alert } = this;
    if (alert && !this.alertModel.stackContains(alert)) alert.clearState();
    super.onRemove();
  }

  /** Closes the alert by the outcome of its answer, even below another alert. Returns a function that cleans up. */
  private follow(alert: Alert): () => void {
    const { authOutcome, request } = this;
    const closeWhenDone = () => {
      if (request.answers.size === 0) alert.close?.();
    };
    const slots = [
      authOutcome.succeeded.add(closeWhenDone),
      authOutcome.cancelled.add(closeWhenDone),
      authOutcome.failed.add((error) => (kept<PromptState>(alert.state).failure = error)),
    ];
    return () => {
      if (slots.length === 0) return;
      for (const slot of slots.splice(0)) slot.remove();
      request.cancel();
    };
  }
}
