import { Alert } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import { AlertType } from "app/alert/AlertType";
import { choice } from "app/alert/choice";
import { ScreenModel } from "app/screen/ScreenModel";
import { ActionHandlerBase } from "store/api/app/action/ActionHandlerBase";
import { CommerceAction } from "store/api/commerce/CommerceAction";
import type { TReceipt } from "store/api/commerce/TReceipt";
import { CommerceModel } from "store/commerce/Commerce";
import { Checkout } from "store/purchase/Checkout";
import { readyText, watchPurchased } from "store/purchase/purchased";
import { maybe, need } from "zinject/need";

const PURCHASED = 9007;

/** Tells that something was bought, wherever the user is by then. */
export class CommerceActionHandler extends ActionHandlerBase<typeof CommerceAction> {
  private readonly screenModel = need(ScreenModel);
  /** Only on tablets. */
  private readonly commerceModel = maybe(CommerceModel);

  constructor() {
    super(CommerceAction);
  }

  protected process(action: CommerceAction): boolean | void {
    if (action.name !== "ShowSuccessfulPurchase") return false;
    const { receipt } = action;
    const { screenModel, commerceModel } = this;
    const { data } = (commerceModel ?? screenModel).active ?? {};
    const isOnShow = data instanceof Checkout && data.accept(receipt);
    if (isOnShow) commerceModel?.pop();
    if (!isOnShow || commerceModel) this.tell(receipt);
  }

  private tell({ entity, offer }: TReceipt): void {
    if (!entity) return;
    this.raise(
      new Alert(PURCHASED, {
        title: "Purchase Successful",
        body: readyText(entity),
        type: AlertType.Info,
        actions: choice("Watch Now", "Close"),
        actioned: (alert, { type }) => {
          alert.close?.();
          if (type === AlertActionType.OK) this.trigger(watchPurchased(entity, offer));
        },
      }),
    );
  }
}
