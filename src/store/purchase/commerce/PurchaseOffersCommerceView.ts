import { StackedView } from "app/layer/StackedView";
import type { Checkout } from "store/purchase/Checkout";
import { PurchaseView } from "store/purchase/common/PurchaseView";
import { ItemSummaryView } from "store/purchase/view/ItemSummaryView";
import { GROUND } from "store/style/Colors";
import { Color } from "zui/display/Color";

/** A checkout on tablets: a panel with the item beside what to choose. */
export class PurchaseOffersCommerceView extends StackedView {
  declare data: Checkout | null;
  private readonly itemSummary = this.addComponent(new ItemSummaryView());
  private readonly purchaseView = this.addComponent(new PurchaseView(), {
    left: this.itemSummary.width,
    right: 0,
  });

  constructor() {
    super();
    const { itemSummary, purchaseView } = this;
    this.fill = new Color(GROUND);
    const fitHeight = () => (this.height = Math.max(itemSummary.height, purchaseView.height));
    for (const view of [itemSummary, purchaseView]) view.changed.add(fitHeight);
  }

  protected override updateData(checkout: Checkout): void {
    this.itemSummary.data = checkout.entity;
    this.purchaseView.data = checkout;
  }
}
