import { TEntitlement } from "store/api/account/TEntitlement";
import { fromISOString, toDate } from "zcore/util/Dates";
import { type RightsRecord, ZxolOffers } from "zxol/util/ZxolOffers";

export interface EntitlementRecord extends RightsRecord {
  /** The entitlement covers every item that names one of these. */
  readonly EntitlementScopeIds?: readonly string[];
  readonly EntitlementStatus?: number;
  readonly ExpirationDate?: string | null;
  readonly ActivationDate?: string | null;
  readonly CreatedDate?: string | null;
  readonly PlayCount?: number;
  readonly RemainingDownloads?: number | string;
}

/** The states of entitlements, by the service's numbers. */
const STATES = [
  "Entitled",
  "Active",
  "ExceededPlayLimit",
  "Unavailable",
  "ExpiredEntitlementPeriod",
  "ExpiredPlayPeriod",
  "ExceededDownloadLimit",
];

export const ZxolEntitlements = {
  createEntitlement(record: EntitlementRecord): TEntitlement {
    const entitlement = new TEntitlement(record, record.Id);
    return ZxolOffers.mergeOfferRights(record, ZxolEntitlements.mergeEntitlements(record, entitlement));
  },

  /** Reads dates, state and use; `ZxolOffers.mergeOfferRights` reads the rights. Fails when the end can't be read. */
  mergeEntitlements(record: EntitlementRecord, entitlement: TEntitlement): TEntitlement {
    const { MaxPlayCount = 0, MaxDownloadCount = 0 } = record;
    const state = ZxolEntitlements.checkEntitlementStatus(record.EntitlementStatus);
    if (record.ExpirationDate) entitlement.expirationDate = fromISOString(record.ExpirationDate);
    entitlement.activationDate = toDate(record.ActivationDate);
    entitlement.creationDate = toDate(record.CreatedDate);
    entitlement.entitled = state === "Entitled" || state === "Active";
    entitlement.initiated = state === "Active";
    if (MaxPlayCount > 0) {
      entitlement.maxPlays = MaxPlayCount;
      entitlement.numPlays = record.PlayCount ?? 0;
    }
    if (MaxDownloadCount > 0) {
      entitlement.maxDownloads = MaxDownloadCount;
      entitlement.numDownloads = Math.trunc(
        MaxDownloadCount - Number(record.RemainingDownloads ?? MaxDownloadCount),
      );
    }
    return entitlement;
  },

  checkEntitlementStatus(status = -1): string {
    return STATES[status] ?? "Unknown";
  },
};
