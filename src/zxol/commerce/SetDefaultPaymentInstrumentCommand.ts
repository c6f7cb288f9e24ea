import { Query } from "odata/Query";
import { TPaymentMethod } from "store/api/commerce/TPaymentMethod";
import type { Injects } from "zinject/Injects";
import { AccountCommand } from "zxol/account/auth/AccountCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";

export class SetDefaultPaymentInstrumentCommand extends AccountCommand {
  paymentMethod!: TPaymentMethod;

  protected readonly scope = TokenScope.Commerce;

  static override inject(): Injects<SetDefaultPaymentInstrumentCommand> {
    return { paymentMethod: TPaymentMethod };
  }

  protected override execute2(): void {
    this.ask(Query.on("SetDefaultPaymentInstrument"), "POST", { PaymentInstrumentId: this.paymentMethod.id });
  }

  protected override loadCompleted(): void {
    this.accountModel.storeAccountModel.defaultPaymentMethodId = this.paymentMethod.id;
    this.completed();
  }
}
