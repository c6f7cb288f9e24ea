import { dp } from "app/style/Styles";
import { Items } from "store/api/item/Items";
import { OfferGroupType, OfferRightsGrouper, type OfferGroup } from "store/api/item/offer/OfferRightsGrouper";
import type { TOfferRights } from "store/api/item/offer/TOfferRights";
import type { TItem } from "store/api/item/TItem";
import { OfferGroupButtonDefault } from "store/detail/v2/view/OfferGroupButtonDefault";
import { personal } from "store/view/control/personal";
import { setVisible } from "store/view/setVisible";
import { set } from "zcore/set";
import { ButtonEvent } from "zui/control/ButtonEvent";
import { ComponentFactory } from "zui/core/ComponentFactory";
import type { DataComponent } from "zui/core/DataComponent";
import { DataCollection } from "zui/core/DataCollection";
import { WrapLayout } from "zui/layout/WrapLayout";

const GAP = dp(10);

/** The buttons for what the user can do with an item: watch it, or else download, buy or rent it. */
export class ItemOffersView extends personal(DataCollection) {
  declare data: TItem | null;
  /** Set by the mediator: goes on with the offer that the user has chosen. */
  offerSelected: ((item: TItem, offer: TOfferRights) => void) | null = null;

  constructor() {
    super();
    this.scroller.enabled = false;
    this.resizeY = true;
    this.layout = set(new WrapLayout(), { vertical: false, spacingX: GAP, spacingY: GAP });
    this.factory = new ComponentFactory(OfferGroupButtonDefault);
    this.dispatcher.add((_: ButtonEvent, button) => this.select(button), ButtonEvent.BUTTON_ACTIONED);
  }

  protected override updateData(item: TItem): void {
    this.showOffers(item);
  }

  protected override showProfile(): void {
    if (this.data) this.showOffers(this.data);
  }

  private showOffers(item: TItem): void {
    const groups = groupsOf(item);
    setVisible(this, groups.length > 0);
    this.childData = groups;
  }

  private select({ data }: DataComponent): boolean {
    const [offer] = (data as OfferGroup).offers;
    if (!this.offerSelected || !this.data || !offer) return false;
    this.offerSelected(this.data, offer);
    return true;
  }
}

function groupsOf(item: TItem): OfferGroup[] {
  if (Items.isNull(item) || item.session?.canPurchase === false) return [];
  const groups = OfferRightsGrouper.groupOfferRightsByTypeAndFormat(item);
  const play = groups.find(({ type }) => type === OfferGroupType.Play);
  return play ? [play] : groups;
}
