import { ResponderSignal0, ResponderSignal1 } from "app/mvc/ResponderSignal";
import { AccountChanges } from "store/api/account/AccountRequests";
import type { TAccount } from "store/api/account/TAccount";
import type { TAddress } from "store/api/account/TAddress";

/** Loads the account with its profiles. */
export class GetUserAccount extends ResponderSignal0<void> {}

export class GetDefaultPaymentInstrument extends ResponderSignal0<void> {}

/** Loads the address alone, as it is stored now. */
export class GetAddress extends ResponderSignal0<TAddress> {}

/** Changes what belongs to the account itself, not its profile. */
export class EditAccountDetails extends ResponderSignal1<AccountChanges, TAccount> {
  constructor() {
    super(AccountChanges);
  }
}
