import type { ServiceError } from "app/mvc/ServiceError";
import { entity, Query } from "odata/Query";
import { TPaymentMethod } from "store/api/commerce/TPaymentMethod";
import { need } from "zinject/need";
import { AccountCommand } from "zxol/account/auth/AccountCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";
import { isMissing } from "zxol/common/failures";

export class DeletePaymentInstrumentCommand extends AccountCommand {
  private readonly paymentMethod = need(TPaymentMethod);

  protected override readonly scope = TokenScope.Commerce;

  protected override execute2(): void {
    this.ask(Query.on(entity("PaymentInstruments", this.paymentMethod.id)), "DELETE");
  }

  protected override loadCompleted(): void {
    this.accountModel.storeAccountModel.removePaymentMethod(this.paymentMethod);
    this.completed();
  }

  protected override failed(error: ServiceError): void {
    if (isMissing(error)) this.loadCompleted();
    else super.failed(error);
  }
}
