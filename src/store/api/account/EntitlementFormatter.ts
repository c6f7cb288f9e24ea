import type { TEntitlement } from "store/api/account/TEntitlement";
import { OfferDelivery, OfferOwnership } from "store/api/item/offer/TOfferRights";
import { DateFormatter, TimePrecision } from "store/api/util/DateFormatter";
import { shortDate } from "zcore/util/Dates";
import { swappable } from "zcore/swappable";
import { counted, joinFilled } from "zcore/util/Strings";

/** When and why an entitlement runs out, in words; null when there is nothing to say. */
export class EntitlementFormatterImpl {
  readonly REMAINING_PLAYS_WARNING_COUNT = 2;
  readonly REMAINING_DOWNLOADS_WARNING_COUNT = 2;

  /** How long a rental may wait for its first play. */
  formatActivation(entitlement: TEntitlement): string | null {
    const { ownership, initiated } = entitlement;
    if (ownership !== OfferOwnership.Rent || initiated || entitlement.expired()) return null;
    const time = remaining(entitlement, TimePrecision.Month);
    return time && `You have ${time} left to start your rental period.`;
  }

  formatExpiry(entitlement: TEntitlement): string | null {
    if (!this.isValidForLabelling(entitlement)) return null;
    const { delivery } = entitlement;
    const plays = delivery.some((mode) => mode === OfferDelivery.Stream || mode === OfferDelivery.Progressive)
      ? this.formatRemainingPlays(entitlement)
      : null;
    return joinFilled([this.formatExpiryTime(entitlement), plays], " ") || null;
  }

  formatExpired(entitlement: TEntitlement): string | null {
    if (!entitlement.expired()) return null;
    const time = this.formatExpiredTime(entitlement);
    if (time) return time;
    const plays = this.formatExceededPlays(entitlement);
    return plays && `Expired. ${plays}`;
  }

  formatExpiryTime(entitlement: TEntitlement): string | null {
    if (!this.isValidForLabelling(entitlement)) return null;
    const time = remaining(entitlement, TimePrecision.Day);
    return time && `Expires in ${time}.`;
  }

  formatExpiredTime(entitlement: TEntitlement): string | null {
    const { expirationDate: date } = entitlement;
    if (!date || !entitlement.expired() || entitlement.timeRemaining > 0) return null;
    const isToday = date.getTime() > new Date().setHours(0, 0, 0, 0);
    return `Expired ${isToday ? `at ${DateFormatter.formatTime(date)}` : `on ${this.formatDate(date)}`}`;
  }

  formatRemainingPlays(entitlement: TEntitlement): string | null {
    const { maxPlays, numPlays } = entitlement;
    if (!this.isValidForLabelling(entitlement) || maxPlays <= 0) return null;
    return warning("streamed", maxPlays - numPlays, this.REMAINING_PLAYS_WARNING_COUNT);
  }

  formatExceededPlays({ maxPlays, numPlays }: TEntitlement): string | null {
    return maxPlays > 0 && numPlays >= maxPlays
      ? `You have exceeded the maximum playback limit of ${counted(maxPlays, "viewing")}.`
      : null;
  }

  formatRemainingDownloads(entitlement: TEntitlement): string | null {
    const { maxDownloads, numDownloads } = entitlement;
    if (!this.isValidForLabelling(entitlement) || maxDownloads <= 0) return null;
    return warning("downloaded", maxDownloads - numDownloads, this.REMAINING_DOWNLOADS_WARNING_COUNT);
  }

  formatExceededDownloads({ maxDownloads, numDownloads }: TEntitlement): string | null {
    return maxDownloads > 0 && numDownloads >= maxDownloads
      ? `You have exceeded the download limit of ${counted(maxDownloads, "time")}.`
      : null;
  }

  protected isValidForLabelling(entitlement: TEntitlement): boolean {
    return entitlement.ownership !== OfferOwnership.Buy && entitlement.initiated && !entitlement.expired();
  }

  protected formatDate(date: Date): string {
    return shortDate(date);
  }
}

export const EntitlementFormatter = swappable(new EntitlementFormatterImpl());

function remaining({ expirationDate }: TEntitlement, precision: TimePrecision): string | null {
  return (
    (expirationDate && DateFormatter.formatRemainingTime(expirationDate, precision).toLowerCase()) || null
  );
}

function warning(done: string, left: number, from: number): string | null {
  if (left > from) return null;
  return `Can be ${done} ${left > 1 ? `${left} more times` : "once more"}.`;
}
