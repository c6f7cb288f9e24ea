import { TPaymentMethod } from "store/api/commerce/TPaymentMethod";

export class TWallet extends TPaymentMethod {
  /** The balance, in the store's currency. */
  credit = 0;
}
