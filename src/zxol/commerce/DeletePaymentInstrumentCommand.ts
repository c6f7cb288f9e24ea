import type { Answer } from "app/mvc/Answer";
import type { ServiceError } from "app/mvc/ServiceError";
import { entity, Query } from "odata/Query";
import { LoadSavedPaymentMethods } from "store/api/commerce/CommerceRequests";
import type { TPaymentMethod } from "store/api/commerce/TPaymentMethod";
import { need } from "zinject/need";
import { SavedCardCommand } from "zxol/commerce/SavedCardCommand";
import { isMissing } from "zxol/common/failures";

export class DeletePaymentInstrumentCommand extends SavedCardCommand {
  private readonly loadPaymentMethods = need(LoadSavedPaymentMethods);

  protected override execute2(): void {
    this.ask(Query.on(entity("PaymentInstruments", this.paymentMethod.id)), "DELETE");
  }

  protected read(): void {
    this.accountModel.storeAccountModel.removePaymentMethod(this.paymentMethod);
    this.completed();
  }

  protected reload(): Answer {
    return this.loadPaymentMethods.dispatch();
  }

  protected completeIfDone(cards: readonly TPaymentMethod[]): boolean {
    const isDone = !cards.some((card) => card.equals(this.paymentMethod));
    if (isDone) this.read();
    return isDone;
  }

  protected override failed(error: ServiceError): void {
    if (isMissing(error)) this.read();
    else super.failed(error);
  }
}
