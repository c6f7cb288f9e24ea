import { dp } from "app/style/Styles";
import type { TItem } from "store/api/item/TItem";
import { TOffer } from "store/api/item/offer/TOffer";
import { ColumnContainer } from "store/detail/v2/view/ColumnContainer";
import { showItem } from "store/detail/v2/view/ReflowContainer";
import type { Checkout } from "store/purchase/Checkout";
import { ItemTitleView } from "store/purchase/view/ItemTitleView";
import { PaymentOptionsView } from "store/purchase/view/PaymentOptionsView";
import { PurchaseOffersView } from "store/purchase/view/PurchaseOffersView";
import { personal } from "store/view/control/personal";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import { ButtonEvent } from "zui/control/ButtonEvent";

/** Sells an item: its offers, and below them the payment. */
export class PurchaseView extends personal(ColumnContainer) {
  declare data: Checkout | null;
  /** The item's title. Tablets show the item beside this view. */
  private readonly title = forBuild<() => ItemTitleView | null>({
    phone: () => this.addComponent(new ItemTitleView()),
    tablet: () => null,
  })();
  private readonly offers = this.addComponent(new PurchaseOffersView());
  private readonly payment = this.addComponent(new PaymentOptionsView());

  constructor() {
    super();
    set(this.layout, { padding: dp(20), spacingY: dp(20) });
    const { payment } = this.payment;
    payment.bindValue("enabled", this.offers, "enabled");
    payment.whenChanged(["enabled"], () => this.showProfile());
    this.dispatcher.add((_event, { data }) => {
      if (!(data instanceof TOffer) || !this.data) return false;
      this.data.choose(data);
      this.updateData(this.data);
      return true;
    }, ButtonEvent.BUTTON_ACTIONED);
  }

  protected override get item(): TItem | null {
    return this.data?.entity ?? null;
  }

  /** What the user holds or may buy has changed. A payment under way ends first. */
  protected showProfile(): void {
    if (this.data && this.payment.payment.enabled) this.updateData(this.data);
  }

  protected override updateData(checkout: Checkout): void {
    checkout.refresh();
    if (this.title) showItem(this.title, checkout.entity);
    this.offers.data = checkout;
    this.payment.data = checkout;
  }
}
