import { OfferGroupType, type OfferGroup } from "store/api/item/offer/OfferRightsGrouper";
import { TOffer } from "store/api/item/offer/TOffer";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import { OfferButtonBase } from "store/detail/v2/view/OfferButtonBase";
import { forBuild } from "ztask/target/Param";
import type { Changed } from "zui/core/Node";

const DARK = forBuild({ phone: 0x002030, tablet: 0x003d58 });
const colors = { Play: 0x82a608, Download: 0x82a608, Rent: 0xffffff, Buy: DARK, ComingSoon: null };

/** Says what one can do with an item, and from what price on. */
export class OfferGroupButtonDefault extends OfferButtonBase {
  declare data: OfferGroup | null;

  override change(changed: Changed<this>): void {
    super.change(changed);
    const { data, label } = this;
    if (!changed.data || !data) return;
    label.value = labelOf(data);
    label.color = data.type === OfferGroupType.Rent ? DARK : 0xffffff;
    this.enabled = data.type !== OfferGroupType.ComingSoon; // a coming offer can't be chosen yet
    this.redraw();
  }

  protected get color(): number | null {
    return this.data && colors[this.data.type.name];
  }
}

function labelOf({ type, offers }: OfferGroup): string {
  if (type === OfferGroupType.ComingSoon) return "";
  const [first] = offers;
  const verb = LocaleStrings.get(`offer-button-${type.name.toLowerCase()}`) + (first?.isHd() ? " HD" : "");
  const isForSale = type === OfferGroupType.Rent || type === OfferGroupType.Buy;
  if (!isForSale || !(first instanceof TOffer)) return verb;
  return `${verb}${offers.length > 1 ? " from" : ""} ${first.displayPrice}`;
}
