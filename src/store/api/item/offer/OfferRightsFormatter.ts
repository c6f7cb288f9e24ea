import { EntitlementFormatter } from "store/api/account/EntitlementFormatter";
import { TEntitlement } from "store/api/account/TEntitlement";
import { ItemFormatter } from "store/api/item/ItemFormatter";
import type { OfferGroup } from "store/api/item/offer/OfferRightsGrouper";
import { OfferUtil } from "store/api/item/offer/OfferRightsUtil";
import type { TOffer } from "store/api/item/offer/TOffer";
import { OfferDelivery, OfferOwnership, type TOfferRights } from "store/api/item/offer/TOfferRights";
import type { TItem } from "store/api/item/TItem";
import { DateFormatter, TimePrecision } from "store/api/util/DateFormatter";
import { swappable } from "zcore/swappable";
import { counted } from "zcore/util/Strings";

export interface Definitions {
  readonly hasSD: boolean;
  readonly hasHD: boolean;
}

/** Which of an offer's terms to tell. */
export interface Inclusions {
  readonly periods?: boolean;
  readonly maximums?: boolean;
  readonly ownership?: boolean;
}

/** The terms under which something may be watched, in words. */
export class OfferRightsFormatterImpl {
  /** When the rights run out; empty while there is no need to say so. */
  getOfferRightsExpiry(rights: TOfferRights, item: TItem): string {
    const own =
      rights instanceof TEntitlement &&
      (EntitlementFormatter.formatActivation(rights) ??
        EntitlementFormatter.formatExpired(rights) ??
        EntitlementFormatter.formatExpiry(rights));
    if (own) return own;
    if (!rights.entitled || rights.ownership === OfferOwnership.Buy) return "";
    const time = ItemFormatter.formatRightsExpiry(item, TimePrecision.Day);
    return time === "" || time === DateFormatter.formatExpired() ? time : `Expires in ${time}`;
  }

  getUnentitledOfferDescriptor({ startDate, endDate }: TOffer): string {
    return DateFormatter.formatContextualBadge(startDate, endDate);
  }

  getOfferOwnershipOrAvailability(rights: TOfferRights): string {
    const { ownership } = rights;
    if (ownership === OfferOwnership.None) return "Unavailable";
    if (ownership === OfferOwnership.Free || !rights.entitled || OfferUtil.isFreeEntitlementOffer(rights))
      return "Viewable";
    return ownership === OfferOwnership.Buy ? "Owned" : "Rented";
  }

  getOfferDefinition(rights: TOfferRights): string {
    return rights.isHd() ? "(HD)" : "";
  }

  getAvailabileDefinitionsForOffers({ offers }: OfferGroup): Definitions {
    return { hasHD: offers.some((offer) => offer.isHd()), hasSD: offers.some((offer) => !offer.isHd()) };
  }

  /** As in "Rented in HD." */
  getOfferOwnershipOrAvailabilityWithDefinitions(
    rights: TOfferRights,
    { hasSD, hasHD }: Definitions,
  ): string {
    const formats = hasHD ? (hasSD ? " in HD and SD" : " in HD") : "";
    return `${this.getOfferOwnershipOrAvailability(rights)}${formats}.`;
  }

  /** As in "Available September 3". */
  getOfferAvailabilityDate({ startDate }: TOffer): string {
    if (!startDate) return "Coming Soon";
    return `Available ${DateFormatter.formatMonthName(startDate.getMonth())} ${startDate.getDate()}`;
  }

  getOfferInclusions(
    rights: TOfferRights,
    { periods, maximums, ownership }: Inclusions = { periods: true, maximums: true, ownership: true },
  ): string[] {
    switch (rights.ownership.name) {
      case "Rent":
        return [
          ...(periods ? [this.formatRentalPeriod(rights), this.formatPlaybackPeriod(rights)] : []),
          ...(maximums ? [this.formatMaxPlays(rights), this.formatMaxDownloads(rights)] : []),
        ].filter((line) => line !== "");
      case "Buy":
        return ownership ? this.formatBuyOwnership(rights) : [];
      case "Free":
        return ownership ? ["Free to stream right now"] : [];
      case "None":
        return ownership ? ["Not currently available"] : [];
    }
  }

  /** What the provider of the content rules out. */
  getOfferExclusions({ exclusionRules }: TOfferRights): string[] {
    return (exclusionRules ?? []).map(({ description }) => description);
  }

  protected formatRentalPeriod({ rentalPeriod }: TOfferRights): string {
    return period(rentalPeriod, 1440, "day", "Less than a day", "to start watching");
  }

  protected formatPlaybackPeriod({ playbackPeriod }: TOfferRights): string {
    return period(playbackPeriod, 60, "hour", "Less than an hour", "to watch after first play");
  }

  protected formatMaxPlays({ maxPlays }: TOfferRights): string {
    return maximum("streamed", maxPlays);
  }

  protected formatMaxDownloads({ maxDownloads }: TOfferRights): string {
    return maximum("downloaded", maxDownloads);
  }

  protected formatBuyOwnership({ delivery }: TOfferRights): string[] {
    const lines = delivery.map((mode) =>
      mode === OfferDelivery.Download ? "Download to iOS/Android" : "Stream to any device",
    );
    return [...new Set(lines)];
  }
}

export const OfferRightsFormatter = swappable(new OfferRightsFormatterImpl());

/** A period in whole units; `less` stands for a period shorter than one unit. */
function period(minutes: number | null, length: number, unit: string, less: string, purpose: string): string {
  if (minutes === null || minutes <= 0) return "";
  return `${minutes < length ? less : counted(Math.floor(minutes / length), unit)} ${purpose}`;
}

function maximum(done: string, times: number): string {
  if (times < 1) return "";
  return times === 1
    ? `Can be ${done} once only`
    : `Can be ${done} up to ${times} times within the rental playback period`;
}
