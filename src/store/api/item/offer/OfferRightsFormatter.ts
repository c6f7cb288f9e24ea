import { EntitlementFormatter } from "store/api/account/EntitlementFormatter";
import { TEntitlement } from "store/api/account/TEntitlement";
import { ItemFormatter } from "store/api/item/ItemFormatter";
import type { OfferGroup } from "store/api/item/offer/OfferRightsGrouper";
import { OfferUtil } from "store/api/item/offer/OfferRightsUtil";
import type { TOffer } from "store/api/item/offer/TOffer";
import { OfferDelivery, OfferOwnership, type TOfferRights } from "store/api/item/offer/TOfferRights";
import type { TItem } from "store/api/item/TItem";
import { DateFormatter, TimePrecision } from "store/api/util/DateFormatter";
import { Strings } from "zcore/util/Strings";
import { swappable } from "zcore/swappable";

export interface Definitions {
  readonly hasSD: boolean;
  readonly hasHD: boolean;
  readonly multi: boolean;
}

export interface Inclusions {
  readonly periods?: boolean;
  readonly maximums?: boolean;
  readonly ownership?: boolean;
}

const HELD: Partial<Record<OfferOwnership["name"], string>> = { Buy: "Owned", Rent: "Rented" };

const ALL: Inclusions = { periods: true, maximums: true, ownership: true };

/** What an offer brings, in words. */
export class OfferRightsFormatterImpl {
  getOfferRightsExpiry(rights: TOfferRights, item: TItem): string {
    if (rights instanceof TEntitlement) {
      const text =
        EntitlementFormatter.formatActivation(rights) ??
        EntitlementFormatter.formatExpired(rights) ??
        EntitlementFormatter.formatExpiry(rights);
      if (text !== null) return text;
    }
    if (!rights.entitled || rights.ownership === OfferOwnership.Buy) return "";
    const time = ItemFormatter.formatRightsExpiry(item, TimePrecision.Day);
    return time && `Expires in ${time}`;
  }

  getUnentitledOfferDescriptor({ startDate, endDate }: TOffer): string {
    return startDate && endDate ? DateFormatter.formatContextualBadge(startDate, endDate) : "";
  }

  getOfferOwnershipOrAvailability(rights: TOfferRights): string {
    if (rights.ownership === OfferOwnership.None) return "Unavailable";
    if (!rights.entitled || OfferUtil.isFreeEntitlementOffer(rights)) return "Viewable";
    return HELD[rights.ownership.name] ?? "Viewable";
  }

  getOfferDefinition(rights: TOfferRights): string {
    return rights.isHd() ? "(HD)" : "";
  }

  getAvailabileDefinitionsForOffers(_item: TItem, { offers }: OfferGroup): Definitions {
    const hasHD = offers.some((rights) => rights.isHd());
    const hasSD = offers.some((rights) => !rights.isHd());
    return { hasHD, hasSD, multi: hasHD && hasSD };
  }

  getOfferOwnershipOrAvailabilityWithDefinitions(rights: TOfferRights, definitions: Definitions): string {
    const formats = definitions.multi ? " in HD and SD" : definitions.hasHD ? " in HD" : "";
    return `${this.getOfferOwnershipOrAvailability(rights)}${formats}.`;
  }

  getOfferAvailabilityDate({ startDate }: TOffer): string {
    if (!startDate) return "Coming Soon";
    return `Available ${DateFormatter.formatMonthName(startDate.getMonth())} ${startDate.getDate()}`;
  }

  getOfferInclusions(rights: TOfferRights, include = ALL): string[] {
    const lines: (string | null)[] = [];
    switch (rights.ownership.name) {
      case "Rent":
        if (include.periods) lines.push(this.formatRentalPeriod(rights), this.formatPlaybackPeriod(rights));
        if (include.maximums) lines.push(this.formatMaxPlays(rights), this.formatMaxDownloads(rights));
        break;
      case "Buy":
        if (include.ownership) lines.push(...this.formatBuyOwnership(rights));
        break;
      case "Free":
        if (include.ownership) lines.push("Free to stream right now");
        break;
      case "None":
        if (include.ownership) lines.push("Not currently available");
    }
    return lines.filter((line) => line !== null);
  }

  getOfferExclusions(rights: TOfferRights): string[] {
    return (rights.exclusionRules ?? []).map((rule) => rule.description);
  }

  protected formatRentalPeriod({ rentalPeriod }: TOfferRights): string | null {
    if (!rentalPeriod || rentalPeriod < 0) return null;
    return `${wholeUnits(rentalPeriod / 1440, "day")} to start watching`;
  }

  protected formatPlaybackPeriod({ playbackPeriod }: TOfferRights): string | null {
    if (!playbackPeriod || playbackPeriod < 0) return null;
    return `${wholeUnits(playbackPeriod / 60, "hour")} to watch after first play`;
  }

  protected formatMaxPlays({ maxPlays }: TOfferRights): string | null {
    return limit("streamed", maxPlays);
  }

  protected formatMaxDownloads({ maxDownloads }: TOfferRights): string | null {
    return limit("downloaded", maxDownloads);
  }

  protected formatBuyOwnership({ delivery }: TOfferRights): string[] {
    const lines = delivery.map((mode) =>
      mode === OfferDelivery.Download ? "Download to iOS/Android" : "Stream to any device",
    );
    return [...new Set(lines)];
  }
}

export const OfferRightsFormatter = swappable(new OfferRightsFormatterImpl());

function wholeUnits(amount: number, unit: string): string {
  const count = Math.floor(amount);
  return count < 1 ? `Less than ${unit === "hour" ? "an" : "a"} ${unit}` : Strings.pluralize(count, unit);
}

function limit(done: string, most: number): string | null {
  if (most < 1) return null;
  return most === 1
    ? `Can be ${done} once only`
    : `Can be ${done} up to ${most} times within the rental playback period`;
}
