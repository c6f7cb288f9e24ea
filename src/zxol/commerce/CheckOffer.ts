import { ResponderSignal1 } from "app/mvc/ResponderSignal";
import { PurchaseRequest } from "store/api/commerce/PurchaseRequest";

/** Fails where the offer is gone, or costs something else by now. */
export class CheckOffer extends ResponderSignal1<PurchaseRequest, void> {
  constructor() {
    super(PurchaseRequest);
  }
}
