import { ItemAction } from "store/api/item/ItemAction";
import { ItemFormatter } from "store/api/item/ItemFormatter";
import { Items } from "store/api/item/Items";
import type { TOffer } from "store/api/item/offer/TOffer";
import { TOfferRights } from "store/api/item/offer/TOfferRights";
import type { TItem } from "store/api/item/TItem";
import { escapeMarkup } from "zui/display/markup";

/** Says that what was bought can be watched. */
export function readyText(item: TItem): string {
  return `${escapeMarkup(ItemFormatter.formatTitleShort(item) || item.title)} is ready to watch.`;
}

/** Plays what was bought, or an episode of it. */
export function watchPurchased(item: TItem, offer: TOffer | null): ItemAction {
  return ItemAction.Watch(Items.findLeafItemToWatch(item) ?? item, offer ?? TOfferRights.NULL);
}
