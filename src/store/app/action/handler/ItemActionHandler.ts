import { Alert } from "app/alert/Alert";
import { AccountAction } from "store/api/account/AccountAction";
import { AccountModel } from "store/api/account/AccountModel";
import { ItemSession } from "store/api/account/profile/ItemSession";
import { ActionHandlerBase } from "store/api/app/action/ActionHandlerBase";
import { ItemAction } from "store/api/item/ItemAction";
import type { TItem } from "store/api/item/TItem";
import { Browser } from "store/api/util/Browser";
import { CompanionApp } from "store/app/action/CompanionApp";
import { StoreAction } from "store/app/action/StoreAction";
import { OverlayModel } from "store/view/overlay/OverlayModel";
import { OverlayType } from "store/view/overlay/OverlayType";
import { need } from "zinject/need";

/** Does with an item what isn't done by going to one of its pages. */
export class ItemActionHandler extends ActionHandlerBase<typeof ItemAction> {
  protected readonly accountModel = need(AccountModel);
  private readonly overlayModel = need(OverlayModel);
  private readonly companionApp = need(CompanionApp);

  constructor() {
    super(ItemAction);
  }

  protected process(action: ItemAction): void {
    switch (action.name) {
      case "ShowRateInput":
        this.showRateInput(action.item);
        break;
      case "SelectLink":
        this.openLink(action.link.path);
        break;
      case "Watch":
      case "WatchTrailer":
      case "ShowPurchaseOffers":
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
    }
  }

  /** Takes what leads out of this app. */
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
