import { ResponderSignal0, ResponderSignal1 } from "app/mvc/ResponderSignal";
import { AccountChanges } from "store/api/account/AccountRequests";
import type { TAccount } from "store/api/account/TAccount";

/** Loads the account with its profiles. */
export class GetUserAccount extends ResponderSignal0<void> {}

export class GetDefaultPaymentInstrument extends ResponderSignal0<void> {}

/** Changes what belongs to the account itself, not its profile. */
export class EditAccountDetails extends ResponderSignal1<AccountChanges, TAccount> {
  constructor() {
    super(AccountChanges);
  }
}
