import type { Answer } from "app/mvc/Answer";
import { LoadSavedPaymentMethods } from "store/api/commerce/CommerceRequests";
import { toCents } from "store/api/commerce/PurchaseRequest";
import { need } from "zinject/need";
import { PaymentCommand } from "zxol/commerce/PaymentCommand";
import { PaymentMethods } from "zxol/commerce/PaymentMethods";

/** Base of the commands that fill a wallet. */
export abstract class WalletCommand<R = void> extends PaymentCommand<R> {
  protected readonly loadPaymentMethods = need(LoadSavedPaymentMethods);

  /** By the wallets' ids what was in them before, in cents. */
  private credits: ReadonlyMap<string, number> = new Map();

  protected override execute2(): void {
    const wallets = PaymentMethods.getWallets(this.accountModel);
    this.credits = new Map(wallets.map(({ id, credit }) => [id, toCents(credit)]));
    this.fill();
  }

  /** Sends the request. */
  protected abstract fill(): void;

  protected reload(): Answer {
    return this.loadPaymentMethods.dispatch();
  }

  /** What has come into a wallet since, in cents. */
  protected get gain(): number {
    const gains = PaymentMethods.getWallets(this.accountModel).map(
      ({ id, credit }) => toCents(credit) - (this.credits.get(id) ?? 0),
    );
    return Math.max(0, ...gains);
  }
}
