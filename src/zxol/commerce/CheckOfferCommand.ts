import type { ActionSequence } from "app/mvc/ActionSequence";
import { ServiceError } from "app/mvc/ServiceError";
import { entity, Query } from "odata/Query";
import { PurchaseRequest, toCents } from "store/api/commerce/PurchaseRequest";
import { OfferUtil } from "store/api/item/offer/OfferRightsUtil";
import { set } from "zcore/set";
import { need } from "zinject/need";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";
import { ItemSessionModel } from "zxol/account/profile/ItemSessionModel";
import { ItemMerger } from "zxol/catalogue/ItemMerger";
import type { ItemRecord } from "zxol/catalogue/ItemRecord";
import { addTicket } from "zxol/util/addTicket";

/** Asks the service itself: the delivery host, which item pages are loaded from, may have an older price. */
export class CheckOfferCommand extends ProfileCommand {
  private readonly request = need(PurchaseRequest);
  private readonly itemMerger = need(ItemMerger);
  private readonly itemSessionModel = need(ItemSessionModel);

  /** Gets the token for the payment first, too. A buyer who has to sign in anew for that saves and pays nothing. */
  protected override addCustomSteps(sequence: ActionSequence): void {
    if (this.request.purchasePayments.length > 0)
      sequence.add("Get payment token", () => this.authenticator.needProfileToken(TokenScope.Commerce));
  }

  protected override execute2(): void {
    const query = Query.on(entity("Items", this.request.entity.id)).expand("Offers").select("Id,Offers");
    this.ask(addTicket(query, this.profileModel.ticket));
  }

  protected override loadCompleted(record: ItemRecord): void {
    if (!record.Id) throw new Error("The answer names no item.");
    const { entity: item, offer } = this.request;
    this.itemMerger.replaceOffers(item, record);
    const current = item.offers?.find(({ id }) => id === offer.id);
    if (current && OfferUtil.isForSale(current) && toCents(current.price) === toCents(offer.price)) {
      this.completed();
      return;
    }
    this.itemSessionModel.refresh();
    const message = "The price has changed. Please check it before you buy.";
    this.failed(set(new ServiceError(ServiceError.IGNORE, message), { raw: [{ message }] }));
  }
}
