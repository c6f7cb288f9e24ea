import type { PurchaseRequest } from "store/api/commerce/PurchaseRequest";
import { TOffer } from "store/api/item/offer/TOffer";
import { ColumnContainer } from "store/detail/v2/view/ColumnContainer";
import { ItemOffersCollection } from "store/purchase/view/ItemOffersCollection";
import { OfferExclusionsView } from "store/purchase/view/OfferExclusionsView";
import { SectionTitle } from "store/purchase/view/SectionTitle";

/** Lets the user choose one of an item's offers, and tells its terms. */
export class PurchaseOffersView extends ColumnContainer {
  declare data: PurchaseRequest | null;
  private readonly title = this.addComponent(new SectionTitle("Choose your option"));
  private readonly offers = this.addComponent(new ItemOffersCollection());
  private readonly exclusions = this.addComponent(new OfferExclusionsView());

  protected override updateData(checkout: PurchaseRequest): void {
    const { title, offers, exclusions } = this;
    offers.data = checkout;
    title.visible = offers.visible = offers.numComponents > 0;
    exclusions.data = checkout.offer;
    if (checkout.offer === TOffer.NULL && checkout.entity.session?.isPlayable)
      exclusions.summary.value = "You can already watch this.";
  }
}
