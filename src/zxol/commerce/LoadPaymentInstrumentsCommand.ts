import type { Results } from "odata/JsonTranscoder";
import { entity, Query } from "odata/Query";
import { Accounts } from "store/api/account/Accounts";
import type { TPaymentMethod } from "store/api/commerce/TPaymentMethod";
import { TWallet } from "store/api/commerce/TWallet";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import { type InstrumentRecord, PaymentMethods } from "zxol/commerce/PaymentMethods";
import { readEach } from "zxol/util/readEach";

export class LoadPaymentInstrumentsCommand extends ProfileCommand<TPaymentMethod[]> {
  protected override readonly failureCode = "3002";

  /** The cards that were listed when the service was asked. */
  private listed: TPaymentMethod[] = [];

  protected override execute2(): void {
    const { accountId, storeAccountModel } = this.accountModel;
    this.listed = Accounts.getPaymentMethods(storeAccountModel);
    this.ask(Query.on(entity("UserAccounts", accountId ?? "")).about("PaymentInstruments"));
  }

  /** A card that the service no longer has was deleted on another device. */
  protected override loadCompleted({ results }: Results<InstrumentRecord>): void {
    const { storeAccountModel } = this.accountModel;
    const nameOf = (cardId: string) => this.listed.find(({ id }) => id === cardId)?.description;
    const methods = readEach(results, (record) => PaymentMethods.build(record, nameOf(record.Id)));
    for (const card of this.listed)
      if (!methods.some(({ id }) => id === card.id)) storeAccountModel.removePaymentMethod(card);
    for (const method of methods) PaymentMethods.assign(method, this.accountModel);
    this.completed(methods.filter((method) => !(method instanceof TWallet)));
  }
}
