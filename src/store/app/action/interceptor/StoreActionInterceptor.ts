import { ActionInterceptorBase } from "store/api/app/action/ActionInterceptorBase";
import { StoreAction } from "store/app/action/StoreAction";

export class StoreActionInterceptor extends ActionInterceptorBase<typeof StoreAction> {
  constructor() {
    super(StoreAction);
  }

  protected intercept({ name }: StoreAction): void {
    if (name === "ShowRefundPolicy") this.pushPath(this.staticPaths.REFUND_POLICY);
  }
}
