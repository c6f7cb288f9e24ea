import { Alert } from "app/alert/Alert";
import { AccountAction } from "store/api/account/AccountAction";
import { AccountModel } from "store/api/account/AccountModel";
import { ItemSession } from "store/api/account/profile/ItemSession";
import { ActionHandlerBase } from "store/api/app/action/ActionHandlerBase";
import { ItemTrackingEventType, TrackingEventType } from "store/api/app/analytics/TrackUsage";
import { ItemAction } from "store/api/item/ItemAction";
import { ItemActionInfo, ItemActionInfoType } from "store/api/item/ItemActionInfo";
import { Items } from "store/api/item/Items";
import type { TOffer } from "store/api/item/offer/TOffer";
import { TOfferRights } from "store/api/item/offer/TOfferRights";
import type { TItem } from "store/api/item/TItem";
import type { TTrailer } from "store/api/item/TTrailer";
import { StaticPaths } from "store/api/page/StaticPaths";
import { PlaybackModel } from "store/api/playback/PlaybackModel";
import { Browser } from "store/api/util/Browser";
import { CompanionApp } from "store/app/action/CompanionApp";
import { StoreAction } from "store/app/action/StoreAction";
import { CommerceModel } from "store/commerce/Commerce";
import { OverlayModel } from "store/view/overlay/OverlayModel";
import { OverlayType } from "store/view/overlay/OverlayType";
import { maybe, need } from "zinject/need";

/** Plays, sells and rates items, and opens links that lead out of the app. */
export class ItemActionHandler extends ActionHandlerBase<typeof ItemAction> {
  protected readonly accountModel = need(AccountModel);
  protected readonly playbackModel = need(PlaybackModel);
  private readonly overlayModel = need(OverlayModel);
  /** Only on tablets. */
  private readonly commerceModel = maybe(CommerceModel);
  private readonly staticPaths = need(StaticPaths);
  private readonly companionApp = need(CompanionApp);

  constructor() {
    super(ItemAction);
  }

  protected process(action: ItemAction): boolean | void {
    switch (action.name) {
      case "ShowRateInput":
        this.showRateInput(action.item);
        break;
      case "SelectLink":
        this.openLink(action.link.path);
        break;
      case "Watch":
        this.watch(action.item);
        break;
      case "WatchTrailer":
        this.watchTrailer(action.trailer);
        break;
      case "ShowPurchaseOffers":
        this.openCheckout(action.item, action.offer);
        break;
      case "ShowShareOptions":
        this.unavailable();
        break;
      case "Download":
        this.raise(
          new Alert(Alert.UNAVAILABLE, {
            title: "Download Unavailable",
            body: "Sorry, download is not supported on this platform.",
          }),
        );
        break;
      default:
        return false;
    }
  }

  /** Plays the item in the companion app, since the store itself has no player. */
  protected watch(item: TItem): void {
    const { companionAppBasePath, COMPANION_PLAY } = this.staticPaths;
    const leaf = Items.findLeafItemToWatch(item);
    if (leaf && companionAppBasePath !== null)
      this.companionApp.open(companionAppBasePath + this.staticPaths.build(COMPANION_PLAY, leaf.id));
  }

  /** Opens the checkout. Without a sign-in it is a page, which asks the user to sign in first. */
  private openCheckout(item: TItem, offer: TOffer): void {
    const { commerceModel, accountModel } = this;
    if (commerceModel && accountModel.active) commerceModel.openCheckout(item, offer.id);
    else this.trigger(ItemAction.ShowItemInfo(new ItemActionInfo(item, ItemActionInfoType.Checkout(offer))));
  }

  private watchTrailer(trailer: TTrailer): void {
    this.track(TrackingEventType.Item(ItemTrackingEventType.WatchTrailer(trailer)));
    this.playbackModel.initialize(trailer, TOfferRights.NULL);
  }

  /** Opens a link that leads out of this app. */
  private openLink(url: string): void {
    if (this.companionApp.owns(url)) this.companionApp.open(url);
    else if (/^\w+:\/\//.test(url)) Browser.openLink(url);
  }

  private showRateInput(item: TItem): void {
    if (!this.accountModel.active) {
      this.trigger(AccountAction.ShowLogin);
      return;
    }
    const overlay = this.overlayModel.get(OverlayType.RateItem);
    if (!overlay || !item.session || item.session.userRating === ItemSession.RATING_PENDING) return;
    overlay.data = item;
    this.trigger(StoreAction.ShowOverlay(overlay));
  }
}
