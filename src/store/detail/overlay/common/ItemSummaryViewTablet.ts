import { ItemAction } from "store/api/item/ItemAction";
import { OfferRightsGrouper } from "store/api/item/offer/OfferRightsGrouper";
import { TOffer } from "store/api/item/offer/TOffer";
import { OfferOwnership } from "store/api/item/offer/TOfferRights";
import type { TItem } from "store/api/item/TItem";
import { TAction } from "store/api/TAction";
import { ItemSummaryView } from "store/detail/overlay/common/ItemSummaryView";
import { OfferMiniButton } from "store/detail/v2/view/OfferMiniButton";
import { personal } from "store/view/control/personal";
import type { Touch } from "zui/event/Touch";

/** An episode's row that also sells the episode, if the user can't watch it yet. */
export class ItemSummaryViewTablet extends personal(ItemSummaryView) {
  private offerButton: OfferMiniButton | null = null;

  /** A finger on the offer doesn't press the row. */
  override touchStart(touch: Touch): void {
    if (touch.target === this.offerButton) this.parent?.touchStart(touch);
    else super.touchStart(touch);
  }

  protected override showItem(item: TItem | null): void {
    super.showItem(item);
    this.showProfile();
  }

  protected override showProfile(): void {
    const offer = offerOf(this.data);
    if (offer) this.offerButton ??= this.createButton();
    if (!this.offerButton) return;
    this.offerButton.visible = offer !== null;
    this.offerButton.data = offer;
    this.offerButton.left = this.label.left;
    this.role = offer ? "link" : "button"; // a button can't contain another button
    this.showDescription(offer ? 2 : 3);
  }

  private createButton(): OfferMiniButton {
    const button = this.addChild(new OfferMiniButton(), { bottom: 0 });
    button.actioned.add(() =>
      this.bubble(TAction.as(ItemAction.ShowPurchaseOffers(this.data!, button.data!))),
    );
    return button;
  }
}

/** What the item costs; null where the user may watch it, or can't buy it. */
function offerOf(item: TItem | null): TOffer | null {
  if (!item?.session || item.session.isPlayable || !item.session.canPurchase) return null;
  const [offer] = OfferRightsGrouper.getOffersByOwnership(item, OfferOwnership.Buy);
  return offer instanceof TOffer ? offer : null;
}
