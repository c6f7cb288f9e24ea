import { PurchaseOffer } from "store/api/commerce/CommerceRequests";
import type { PurchaseOffersScreenView } from "store/purchase/screen/PurchaseOffersScreenView";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

/** Shows the progress of a purchase, also of one that the user has left and come back to. */
export class PurchaseOffersScreenViewMediator extends Mediator<PurchaseOffersScreenView> {
  private readonly purchaseOffer = need(PurchaseOffer);

  override onRegister(): void {
    const { view, purchaseOffer } = this;
    const checkout = view.data;
    const follow = () => (view.pending = purchaseOffer.answers.size > 0 && !checkout?.receipt);
    const { completed, failed, cancelled } = purchaseOffer;
    for (const signal of [purchaseOffer, completed, failed, cancelled]) this.mediate(signal.add(follow));
    if (checkout) this.mediate(checkout.paid.add(() => view.showSuccess(checkout.receipt!)));
    follow();
  }
}
