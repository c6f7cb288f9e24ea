import type { ActionSequence, Outcome } from "app/mvc/ActionSequence";
import { LocalyticsTrackUser } from "keltra/account/localytics/LocalyticsTrackUser";
import { VantoriAction } from "keltra/app/action/VantoriAction";
import { Login } from "store/api/account/AccountRequests";
import { ChangePin } from "store/api/account/profile/ProfileRequests";
import { TriggerAction } from "store/api/app/action/TriggerAction";
import { TAction } from "store/api/TAction";
import { maybe, need } from "zinject/need";
import { AccountLoginCommand as StoreAccountLoginCommand } from "zxol/account/auth/AccountLoginCommand";

/**
 * Signs in, and has a profile without a PIN choose one. Only a sign-in with stored tokens is answered. After
 * one by hand, the app goes on when the profile becomes active.
 */
export class AccountLoginCommand extends StoreAccountLoginCommand {
  private readonly login = need(Login);
  private readonly changePin = need(ChangePin);
  private readonly triggerAction = need(TriggerAction);
  private readonly localyticsUserTracking = maybe(LocalyticsTrackUser);

  private byHand = false;

  protected override acquireToken(): Outcome | null {
    this.byHand ||= !this.accountModel.hasTokenWithScope(this.scope);
    return super.acquireToken();
  }

  protected override addCustomSteps(sequence: ActionSequence): void {
    super.addCustomSteps(sequence);
    sequence.add("Check PIN Defined", () => {
      if (this.accountModel.storeAccountModel.knownProfile?.hasPin === false)
        sequence.add("Request New PIN", () => this.requestPin(), {}, sequence.phaseCount - 1);
    });
    sequence.add("Localytics integration", () => this.localyticsUserTracking?.dispatch());
  }

  protected override execute2(): void {
    if (!this.byHand) super.execute2();
    else {
      this.asyncInProgress?.dispatch(false);
      if (this.answer) this.login.answers.delete(this.answer);
    }
  }

  /** Leads to the page that chooses a PIN, and waits until one is saved. Without such a page, it doesn't wait. */
  private requestPin(): Outcome | null {
    const action = TAction.as(VantoriAction.ShowWelcomeScreen);
    this.triggerAction.dispatch(action);
    return action.captured ? { completed: this.changePin.completed } : null;
  }
}
