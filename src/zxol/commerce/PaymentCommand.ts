import { Alert } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import { AlertType } from "app/alert/AlertType";
import type { Query } from "odata/Query";
import { Timer } from "zcore/util/Timer";
import { PinnedCommand } from "zxol/commerce/PinnedCommand";

/** Milliseconds between two looks for a payment. */
const PAUSE = 5000;
/** After so many looks that were answered and showed no payment, nobody waits any longer: a bank may take a minute. */
const LOOKS = 12;

/** The alert for a payment that can't be found. */
const UNSEEN = "3011";
const DOUBT = "We can't see whether your payment has gone through.";

/** Base of the commands that take money or a voucher. They look for a lost payment for a minute, and say so. */
export abstract class PaymentCommand<R = void> extends PinnedCommand<R> {
  /** The account that pays. */
  private payerId: string | null = null;
  private looks = 0;
  private fruitlessLooks = 0;
  /** Says that the payment takes long. */
  private notice: Alert | null = null;

  /** Nobody pays for another, but who has paid hears how it ended, whoever is active by then. */
  protected override get outdated(): boolean {
    return this.loader === null && super.outdated;
  }

  /** What one profile pays is for all of the account. */
  protected get isPayerActive(): boolean {
    return this.payerId === this.accountModel.accountId;
  }

  override execute(): void {
    this.loader = null;
    this.looks = this.fruitlessLooks = 0;
    super.execute();
  }

  /** The next to sign in hears nothing of it, unless that is the payer again. */
  protected override ask(query: Query, method?: string, payload?: object): void {
    const { accountId, storeAccountModel } = this.accountModel;
    this.payerId = accountId;
    const signedIn = storeAccountModel.signedIn.add(() => {
      if (!this.isPayerActive) this.cancel();
    });
    this.answer?.finally(() => signedIn.remove());
    super.ask(query, method, payload);
  }

  /**
   * Goes on for as long as the service can't be reached, and the payment stays open: whoever read that it has failed
   * would pay once more, later, from another page.
   */
  protected override look(): void {
    if (this.cancelled) return;
    this.looks++;
    if (!this.isPayerActive) this.giveUp();
    else if (!this.connectivity.isOnline) this.lookLater();
    else {
      const { completed, failed, cancelled } = this.reload();
      completed.addOnce((loaded) => {
        if (this.isPayerActive && this.isFound(loaded)) this.notice?.close?.();
        else if (++this.fruitlessLooks < LOOKS) this.lookLater();
        else this.giveUp();
      });
      failed.addOnce(({ refused }) => (refused ? this.giveUp() : this.lookLater()));
      // Signing out cancels the look, too. The page that this leads to would close the alert.
      cancelled.addOnce(() => (this.isPayerActive ? this.giveUp() : this.lookLater()));
    }
  }

  protected override stop(): void {
    this.notice?.close?.();
    super.stop();
  }

  private lookLater(): void {
    if (this.looks === 2) this.askForPatience();
    Timer.runOnce(() => this.look(), PAUSE);
  }

  private askForPatience(): void {
    this.notice = new Alert(Alert.CONFIRMATION, {
      title: "Payment Pending",
      body: `${DOUBT} You will hear of it as soon as we can.`,
      type: AlertType.Info,
      actions: [{ title: "OK", type: AlertActionType.Close }],
    });
    this.raiseAlert.dispatch(this.notice);
  }

  /** Nobody has refused the payment, so what subclasses do then isn't done. */
  private giveUp(): void {
    this.notice?.close?.();
    const message = `${DOUBT} Please check before you pay again.`;
    const error = this.errorFrom(UNSEEN, message);
    error.raw = [{ message }];
    super.failed(error);
  }
}
