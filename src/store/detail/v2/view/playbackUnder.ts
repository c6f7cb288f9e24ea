import { CoreAction } from "store/api/CoreAction";
import { ItemAction } from "store/api/item/ItemAction";
import { OfferDelivery, type TOfferRights } from "store/api/item/offer/TOfferRights";
import type { TItem } from "store/api/item/TItem";

/** The action that plays or downloads an item by these rights. */
export function playbackUnder(item: TItem, rights: TOfferRights): ItemAction | CoreAction {
  const { Stream, Progressive, Download } = OfferDelivery;
  const { delivery } = rights;
  if (delivery.includes(Stream) || delivery.includes(Progressive)) return ItemAction.Watch(item, rights);
  return delivery.includes(Download) ? ItemAction.Download(item, rights) : CoreAction.Unavailable;
}
