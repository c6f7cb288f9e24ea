/*
 * Shows one of two views, the checkout or its receipt, and swaps them in the same place. The data
 * decides which comes first, and showSuccess can replace the checkout later, when the payment
 * ends. Either way show uncovers the screen and fits its height to the view, which is repeated
 * whenever that view changes.
 */
import { dp } from "app/style/Styles";
import type { TReceipt } from "store/api/commerce/TReceipt";
import type { Checkout } from "store/purchase/Checkout";
import { PurchaseSuccessfulView } from "store/purchase/common/PurchaseSuccessfulView";
import { PurchaseView } from "store/purchase/common/PurchaseView";
import { PendingView } from "store/purchase/screen/PendingView";
import { DataScreenView } from "store/view/screen/DataScreenView";
import { set } from "zcore/set";
import type { DataComponent } from "zui/core/DataComponent";

/** A checkout on phones: what to buy and how to pay, then whether it is done. */
export class PurchaseOffersScreenView extends DataScreenView {
  declare data: Checkout | null;
  private readonly purchaseView = new PurchaseView();
  private successView: PurchaseSuccessfulView | null = null;
  private pendingView: PendingView | null = null;

  constructor() {
    super();
    this.top = this.bottom = null; // as high as its content
    this.purchaseView.left = this.purchaseView.right = 0;
    this.purchaseView.changed.add(() => this.fitHeight());
  }

  /** Covers the checkout while it charges. */
  set pending(pending: boolean) {
    // The cover is built at the first payment and kept for later ones. Clearing pending before
    // that builds nothing.
    if (pending) this.pendingView ??= this.addChild(new PendingView());
    if (!this.pendingView) return;
    this.pendingView.visible = pending;
    if (pending) this.pendingView.bringToFront();
  }

  showSuccess(receipt: TReceipt): void {
    if (!this.successView) {
      this.successView = new PurchaseSuccessfulView();
      set(this.successView, { left: dp(20), right: dp(20), y: dp(20) });
      this.successView.changed.add(() => this.fitHeight());
    }
    this.successView.data = receipt;
    // This has to come before show, which takes the checkout out. If the receipt is already in
    // view, the page stays where the user has scrolled it.
    if (this.purchaseView.container === this) this.element.scrollIntoView(); // the user has scrolled to the end to pay
    this.show(this.successView);
  }

  protected override updateData(checkout: Checkout): void {
    if (checkout.receipt) {
      this.showSuccess(checkout.receipt);
      return;
    }
    this.purchaseView.data = checkout;
    this.show(this.purchaseView);
  }

  private show(view: DataComponent): void {
    this.pending = false;
    if (view.container !== this) {
      // Only one view is held at a time, so fitHeight can take the component at index 0 as the one
      // shown.
      this.removeComponents();
      this.addComponent(view);
    }
    this.fitHeight();
  }

  private fitHeight(): void {
    const shown = this.getComponentAt(0);
    // The space above the view is repeated below it: a receipt at dp(20) makes the screen its own
    // height plus twice dp(20).
    if (shown) this.height = shown.y + shown.height + shown.y;
  }
}
