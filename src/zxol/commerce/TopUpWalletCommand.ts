import type { ServiceError } from "app/mvc/ServiceError";
import { Query } from "odata/Query";
import { TopUpWalletRequest } from "store/api/commerce/CommerceRequests";
import { need } from "zinject/need";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";
import { leaveToForm } from "zxol/commerce/leaveToForm";
import { type InstrumentRecord, PaymentMethods } from "zxol/commerce/PaymentMethods";
import { Config } from "zxol/config/Config";

export class TopUpWalletCommand extends ProfileCommand {
  private readonly request = need(TopUpWalletRequest);
  private readonly config = need(Config);

  protected readonly scope = TokenScope.Commerce;
  protected override readonly repeatable = false;
  protected override readonly properties = {
    RedeemToUserAccountId: "accountId",
    RedeemToUserProfileId: "profileId",
    Currency: "currency",
    Amount: "amount",
  };

  protected override execute2(): void {
    const { amount, paymentMethod, accountId, profileId } = this.request;
    this.ask(Query.on("TopupWallet"), "POST", {
      RedeemToUserAccountId: accountId,
      RedeemToUserProfileId: profileId,
      Amount: amount,
      PaymentInstrumentId: paymentMethod.id,
      Currency: this.config.currency,
    });
  }

  /** The wallet comes back with its new balance. */
  protected override loadCompleted(record: InstrumentRecord): void {
    PaymentMethods.assign(PaymentMethods.build(record), this.accountModel);
    this.completed();
  }

  protected override failed(error: ServiceError): void {
    super.failed(leaveToForm(error));
  }
}
