import { TEntitlement } from "store/api/account/TEntitlement";
import { COMPARE_PRIMARY, OfferRightsUtil, OfferUtil } from "store/api/item/offer/OfferRightsUtil";
import { OfferAvailability, TOffer } from "store/api/item/offer/TOffer";
import { OfferDelivery, OfferOwnership, type TOfferRights } from "store/api/item/offer/TOfferRights";
import type { TItem } from "store/api/item/TItem";
import { enumeration, type EnumOf } from "zcore/Enum";
import { swappable } from "zcore/swappable";

export const OfferGroupType = enumeration({
  Play: null,
  Download: null,
  Rent: null,
  Buy: null,
  ComingSoon: null,
});
export type OfferGroupType = EnumOf<typeof OfferGroupType>;

export interface OfferGroup {
  readonly type: OfferGroupType;
  readonly offers: TOfferRights[];
}

/**
 * Sorts an item's offers into what a viewer can do: play, download, rent, buy, or wait. Each group has at most
 * one offer in SD and one in HD, and none that is pointless beside the rights that the viewer already holds.
 */
export class OfferRightsGrouperImpl {
  /** The offers of that ownership that the user could take, as the checkout lists them. */
  getOffersByOwnership(item: TItem | null, ownership: OfferOwnership): TOfferRights[] {
    const session = item?.session;
    if (!session) return [];
    const offers = session.unentitledOffers.filter((offer) => offer.ownership === ownership);
    return this.cheapest(offers, session.entitledOfferRights);
  }

  getOfferGroupForOfferType(item: TItem | null, type: OfferGroupType): OfferGroup | null {
    return item?.session ? this.getGroup(type, this.getValidOffers(item)) : null;
  }

  /** The groups that an item's detail page shows. */
  groupOfferRightsByTypeAndFormat(item: TItem): OfferGroup[] {
    const { Play, Download, Buy, Rent, ComingSoon } = OfferGroupType;
    const groupsOf = (types: OfferGroupType[], offers: TOfferRights[]) =>
      types.map((type) => this.getGroup(type, offers)).filter((group) => group !== null);
    const groups = groupsOf([Play, Download, Buy, Rent], this.getValidOffers(item));
    return groups.length > 0 ? groups : groupsOf([ComingSoon], item.offers ?? []);
  }

  protected getGroup(type: OfferGroupType, valid: TOfferRights[]): OfferGroup | null {
    const isOpen = (rights: TOfferRights) => !(rights instanceof TOffer) || rights.isActive();
    const entitled = valid.filter((rights) => rights.entitled && isOpen(rights));
    const offers = {
      Play: () => this.best(this.filterDelivery(entitled, OfferDelivery.Stream)),
      Download: () => this.best(this.filterDelivery(entitled, OfferDelivery.Download)),
      Rent: () => this.cheapest(this.filterRentOffers(valid), entitled),
      Buy: () => this.cheapest(this.filterBuyOffers(valid), entitled),
      ComingSoon: () => this.best(this.filterComingSoonOffers(valid)),
    }[type.name]();
    return offers.length > 0 ? { type, offers } : null;
  }

  /** The user's entitlements, then the item's offers. */
  protected getValidOffers(item: TItem): TOfferRights[] {
    return [...(item.session?.entitlements ?? []), ...(item.offers ?? [])].filter(
      (rights) => rights.ownership !== OfferOwnership.None,
    );
  }

  protected filterBuyOffers(offers: TOfferRights[]): TOfferRights[] {
    return offers.filter((rights) => !rights.entitled && rights.ownership === OfferOwnership.Buy);
  }

  protected filterRentOffers(offers: TOfferRights[]): TOfferRights[] {
    return offers.filter((rights) => !rights.entitled && rights.ownership === OfferOwnership.Rent);
  }

  protected filterDelivery(offers: TOfferRights[], delivery: OfferDelivery): TOfferRights[] {
    return offers.filter((rights) => rights.delivery.includes(delivery));
  }

  protected filterComingSoonOffers(offers: TOfferRights[]): TOfferRights[] {
    return offers.filter(
      (rights) => rights instanceof TOffer && rights.availability === OfferAvailability.ComingSoon,
    );
  }

  /** Whether holding `a` makes offering `b` pointless. */
  protected hasEqualOrBetterRights(a: TOfferRights, b: TOfferRights): boolean {
    return OfferRightsUtil.hasEqualOrBetterRights(a, b, COMPARE_PRIMARY);
  }

  /** One offer or entitlement for each format; entitlements take precedence. */
  private best(offers: TOfferRights[]): TOfferRights[] {
    const heldFirst = (rights: TOfferRights) => (rights instanceof TEntitlement ? 0 : 1);
    return byFormat(oneForEachFormat(sortBy(offers, heldFirst)));
  }

  /** The cheapest offer for sale for each format, unless the user's rights already cover it. */
  private cheapest(offers: TOfferRights[], held: TOfferRights[]): TOfferRights[] {
    const price = (rights: TOfferRights) => (rights instanceof TOffer ? rights.price : 0);
    const covered = (offer: TOfferRights) => held.some((right) => this.hasEqualOrBetterRights(right, offer));
    const forSale = sortBy(
      offers.filter((offer) => OfferUtil.isForSale(offer)),
      price,
    );
    return byFormat(oneForEachFormat(forSale).filter((offer) => !covered(offer)));
  }
}

export const OfferRightsGrouper = swappable(new OfferRightsGrouperImpl());

function sortBy(offers: TOfferRights[], key: (rights: TOfferRights) => number): TOfferRights[] {
  return [...offers].sort((a, b) => key(a) - key(b));
}

function byFormat(offers: TOfferRights[]): TOfferRights[] {
  return sortBy(offers, ({ quality }) => quality);
}

/** The first offer in SD and the first in any kind of HD. */
function oneForEachFormat(offers: TOfferRights[]): TOfferRights[] {
  return offers.filter((offer, i) => offers.findIndex((other) => other.isHd() === offer.isHd()) === i);
}
