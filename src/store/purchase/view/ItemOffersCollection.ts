/*
 * Lists the offers of the checkout's item as a group of radio buttons and marks the chosen one.
 * Each update first fills the list from the item and then goes through the buttons, so the mark
 * follows the checkout and is not kept here.
 */
import type { PurchaseRequest } from "store/api/commerce/PurchaseRequest";
import { offersOf } from "store/purchase/Checkout";
import { PurchaseOfferButton } from "store/purchase/view/PurchaseOfferButton";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import { ListKeysBehavior } from "zui/behavior/ListKeysBehavior";
import { ComponentFactory } from "zui/core/ComponentFactory";
import { DataCollection } from "zui/core/DataCollection";
import { Color } from "zui/display/Color";
import { Layout } from "zui/layout/Layout";
import { WrapLayout } from "zui/layout/WrapLayout";

const ground = forBuild({ phone: new Color(0xcccccc), tablet: null });
const createLayout = forBuild({
  phone: () => new Layout(),
  tablet: () => set(new WrapLayout(), { vertical: false }),
});

/** The offers of an item: rows on phones, tiles on tablets. The one that the checkout names is checked. */
export class ItemOffersCollection extends DataCollection {
  declare data: PurchaseRequest | null;

  constructor() {
    super();
    this.factory = new ComponentFactory(PurchaseOfferButton);
    // The list grows to the height of its rows instead of scrolling by itself.
    this.scroller.enabled = false;
    this.resizeY = true;
    this.fill = ground;
    // The gaps of 1 let the ground show between and around the offers, which draws grey lines on
    // phones. Tablets have no ground here.
    this.layout = set(createLayout(), { padding: 1, spacing: 1 });
    this.components.role = "radiogroup";
    new ListKeysBehavior(this.components);
  }

  protected override updateData(checkout: PurchaseRequest): void {
    this.childData = offersOf(checkout.entity);
    // Offers are compared by id, so an equal offer in another object is still found. Buttons that
    // don't match are unchecked, which clears the former choice.
    for (const button of this.components)
      if (button instanceof PurchaseOfferButton) button.checked = button.data?.id === checkout.offer.id;
  }
}
