import { entity, Query } from "odata/Query";
import { AccountCommand } from "zxol/account/auth/AccountCommand";

export class GetDefaultPaymentInstrumentCommand extends AccountCommand {
  protected override execute2(): void {
    const account = entity("UserAccounts", this.accountModel.accountId ?? "");
    this.ask(Query.on(account).select("DefaultPaymentInstrumentId"));
  }

  protected override loadCompleted(record: { DefaultPaymentInstrumentId?: string | null }): void {
    this.accountModel.storeAccountModel.defaultPaymentMethodId = record.DefaultPaymentInstrumentId ?? null;
    this.completed();
  }
}
