import { Alert } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import { AlertType } from "app/alert/AlertType";
import { RaiseAlert } from "app/alert/RaiseAlert";
import { ServiceError } from "app/mvc/ServiceError";
import { AccountModel } from "store/api/account/AccountModel";
import { Login } from "store/api/account/AccountRequests";
import { TriggerAction } from "store/api/app/action/TriggerAction";
import { PurchaseOffer } from "store/api/commerce/CommerceRequests";
import { PurchaseRequestBuilder } from "store/api/commerce/PurchaseRequest";
import { ItemAction } from "store/api/item/ItemAction";
import { OfferUtil } from "store/api/item/offer/OfferRightsUtil";
import { TOffer } from "store/api/item/offer/TOffer";
import { OfferDelivery, type TOfferRights } from "store/api/item/offer/TOfferRights";
import type { TItem } from "store/api/item/TItem";
import type { ItemOffersView } from "store/detail/v2/view/ItemOffersView";
import { playbackUnder } from "store/detail/v2/view/playbackUnder";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";
import { escapeMarkup } from "zui/display/markup";

/** Plays, downloads or sells an item by the offer that the user has chosen, if need be after a sign-in. */
export class ItemOffersViewMediator extends Mediator<ItemOffersView> {
  private readonly accountModel = need(AccountModel);
  private readonly triggerAction = need(TriggerAction);
  private readonly login = need(Login);
  private readonly purchaseOffer = need(PurchaseOffer);
  private readonly raiseAlert = need(RaiseAlert);

  override onRegister(): void {
    this.wire(this.view, { offerSelected: (item, offer) => this.choose(item, offer) });
  }

  private choose(item: TItem, offer: TOfferRights): void {
    const isFree = OfferUtil.isFreeEntitlementOffer(offer);
    if (offer.entitled && !isFree) this.play(item, offer);
    else if (!(offer instanceof TOffer)) return;
    else if (!this.accountModel.activeProfile?.canPurchase) this.signIn(item, offer);
    else if (isFree) this.take(item, offer);
    else this.triggerAction.dispatch(ItemAction.ShowPurchaseOffers(item, offer));
  }

  /** Asks for a sign-in, then goes on with the same offer, unless the user already owns the item. */
  private signIn(item: TItem, { id }: TOffer): void {
    this.login.dispatch().completed.addOnce(() => {
      const { session } = item;
      const owned = session?.getBestEntitlement(OfferDelivery.Stream, [OfferDelivery.Progressive]);
      const offer = session?.unentitledOffers.find((other) => other.id === id);
      if (owned || !offer || !this.accountModel.activeProfile?.canPurchase) return;
      this.choose(item, offer);
    });
  }

  /** Takes a free offer without a checkout, and plays the item. */
  private take(item: TItem, offer: TOffer): void {
    const { wallet = null } = this.accountModel.activeProfile ?? {};
    const answer = this.purchaseOffer.dispatch(PurchaseRequestBuilder.build(item, offer, null, wallet));
    this.mediate(
      answer.completed.addOnce((receipt) => this.play(receipt.entity ?? item, receipt.offer ?? offer)),
    );
    // All other failures are already shown to the user.
    const failed = answer.failed.addOnce(({ code }) => {
      if (code === ServiceError.IGNORE) this.raiseAlert.dispatch(refusalOf(item));
    });
    this.mediate(failed);
  }

  private play(item: TItem, rights: TOfferRights): void {
    this.triggerAction.dispatch(playbackUnder(item, rights));
  }
}

function refusalOf({ title }: TItem): Alert {
  return new Alert(Alert.PROCESSING_ERROR, {
    type: AlertType.Error,
    title: "Sorry, something went wrong!",
    body: `We're unable to serve '${escapeMarkup(title)}' video at this time.\n\nPlease try again later.`,
    actions: [{ title: "OK", type: AlertActionType.Close }],
  });
}
