import { ResponderSignal1 } from "app/mvc/ResponderSignal";
import { PurchaseRequest } from "store/api/commerce/PurchaseRequest";
import type { TReceipt } from "store/api/commerce/TReceipt";

/** Pays. Everything that the payment needs is saved with the service by then. */
export class ExecutePurchase extends ResponderSignal1<PurchaseRequest, TReceipt> {
  constructor() {
    super(PurchaseRequest);
  }
}
