import type { Results } from "odata/JsonTranscoder";
import { entity, Query } from "odata/Query";
import type { TPaymentMethod } from "store/api/commerce/TPaymentMethod";
import { TWallet } from "store/api/commerce/TWallet";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";
import { type InstrumentRecord, PaymentMethods } from "zxol/commerce/PaymentMethods";
import { readEach } from "zxol/util/readEach";

export class LoadPaymentInstrumentsCommand extends ProfileCommand<TPaymentMethod[]> {
  protected readonly scope = TokenScope.Catalog;
  protected override readonly failureCode = "3002";

  protected override execute2(): void {
    const { accountId } = this.accountModel;
    this.ask(Query.on(entity("UserAccounts", accountId ?? "")).about("PaymentInstruments"));
  }

  protected override loadCompleted({ results }: Results<InstrumentRecord>): void {
    const methods = readEach(results, (record) => PaymentMethods.build(record));
    for (const method of methods) PaymentMethods.assign(method, this.accountModel);
    this.completed(methods.filter((method) => !(method instanceof TWallet)));
  }
}
