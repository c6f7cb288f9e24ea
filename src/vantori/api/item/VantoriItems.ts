import { TOffer } from "store/api/item/offer/TOffer";
import type { TItem } from "store/api/item/TItem";

export const VantoriItems = {
  /** The offer under which the item is played: a subscription's before any other. */
  getBestEntitledOffer(item: TItem): TOffer | null {
    const playable = (item.session?.entitledOfferRights ?? []).filter(
      (rights): rights is TOffer => rights instanceof TOffer && rights.playbackDeviceTypes.length > 0,
    );
    return playable.find((offer) => offer.subscriptionCode !== "") ?? playable[0] ?? null;
  },

  hasEntitledOffer(item: TItem): boolean {
    return VantoriItems.getBestEntitledOffer(item) !== null;
  },
};
