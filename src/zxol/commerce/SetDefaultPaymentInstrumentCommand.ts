import { Query } from "odata/Query";
import { TPaymentMethod } from "store/api/commerce/TPaymentMethod";
import { need } from "zinject/need";
import { AccountCommand } from "zxol/account/auth/AccountCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";

export class SetDefaultPaymentInstrumentCommand extends AccountCommand {
  private readonly paymentMethod = need(TPaymentMethod);

  protected override readonly scope = TokenScope.Commerce;

  protected override execute2(): void {
    this.ask(Query.on("SetDefaultPaymentInstrument"), "POST", { PaymentInstrumentId: this.paymentMethod.id });
  }

  protected override loadCompleted(): void {
    this.accountModel.storeAccountModel.defaultPaymentMethodId = this.paymentMethod.id;
    this.completed();
  }
}
