import type { Answer } from "app/mvc/Answer";
import { Query } from "odata/Query";
import { need } from "zinject/need";
import { GetDefaultPaymentInstrument } from "zxol/account/AccountRequests";
import { SavedCardCommand } from "zxol/commerce/SavedCardCommand";

export class SetDefaultPaymentInstrumentCommand extends SavedCardCommand {
  private readonly getDefaultPaymentInstrument = need(GetDefaultPaymentInstrument);

  protected override execute2(): void {
    this.ask(Query.on("SetDefaultPaymentInstrument"), "POST", { PaymentInstrumentId: this.paymentMethod.id });
  }

  protected read(): void {
    this.accountModel.storeAccountModel.defaultPaymentMethodId = this.paymentMethod.id;
    this.completed();
  }

  protected reload(): Answer {
    return this.getDefaultPaymentInstrument.dispatch();
  }

  protected completeIfDone(): boolean {
    const isDone = this.accountModel.storeAccountModel.defaultPaymentMethodId === this.paymentMethod.id;
    if (isDone) this.completed();
    return isDone;
  }
}
