import type { ProfileChanges } from "store/api/account/profile/ProfileRequests";
import type { TProfile } from "store/api/account/profile/TProfile";
import { TClassification } from "store/api/item/TClassification";
import { toDate } from "zcore/util/Dates";
import { capitalize } from "zcore/util/Strings";
import { ZxolClassifications } from "zxol/util/ZxolClassifications";

/** A profile as the service keeps it. */
export interface ProfileRecord {
  readonly Id: string;
  readonly IsActive?: boolean | null;
  readonly FirstName?: string | null;
  readonly LastName?: string | null;
  readonly Email?: string | null;
  readonly Gender?: string | null;
  readonly Birthday?: string | null;
  readonly SendMarketingMaterial?: boolean | null;
  readonly EnableContentSharing?: boolean | null;
  readonly EnablePurchase?: boolean | null;
  readonly EnableAccountPaymentInstruments?: boolean | null;
  /** The ids of the ratings that the profile may browse; none for all. */
  readonly FilterRatingRestrictions?: readonly string[] | null;
  /** The ids of the ratings that ask for the PIN. */
  readonly GuardRatingRestrictions?: readonly string[] | null;
  readonly HasPinCode?: boolean | null;
}

/** What to ask for of an account, to have a `ProfileRecord` of each profile. */
export const PROFILE_FIELDS = [
  "Id",
  "IsActive",
  "FirstName",
  "LastName",
  "Email",
  "Gender",
  "HasPinCode",
  "GuardRatingRestrictions",
  "FilterRatingRestrictions",
  "EnableContentSharing",
  "EnablePurchase",
  "EnableAccountPaymentInstruments",
  "Birthday",
  "SendMarketingMaterial",
]
  .map((field) => `UserProfiles/${field}`)
  .join();

/** The profile's names for the fields that need no conversion. */
const copied = {
  FirstName: "firstName",
  LastName: "lastName",
  Email: "email",
  Gender: "gender",
  SendMarketingMaterial: "marketing",
  EnableContentSharing: "contentSharing",
  EnablePurchase: "canPurchase",
  EnableAccountPaymentInstruments: "useAccountPaymentMethods",
} as const;

/** Translates between the service's profiles and the store's. */
export const SyncProfile = {
  /** The form's fields by the service's names, for its messages about them. */
  properties: { ...copied, Birthday: "birthday", PinCode: "pin" },

  /** Reads a record into the profile. Missing fields change nothing; missing ratings mean no limit. */
  read(record: ProfileRecord, profile: TProfile): TProfile {
    for (const [theirs, ours] of Object.entries(copied)) {
      const value = record[theirs as keyof typeof copied];
      if (value != null) Object.assign(profile, { [ours]: value });
    }
    profile.hasPin = record.HasPinCode ?? profile.hasPin;
    profile.birthday = toDate(record.Birthday) ?? profile.birthday;
    const visible = ZxolClassifications.getOrderedClassifications(record.FilterRatingRestrictions);
    const guarded = ZxolClassifications.getOrderedClassifications(record.GuardRatingRestrictions);
    profile.maxClassification = visible.at(-1) ?? strictestFor(record.FilterRatingRestrictions);
    profile.minGuardedClassification = guarded[0] ?? strictestFor(record.GuardRatingRestrictions);
    return profile;
  },

  /** Writes changes for the service. An empty text clears a field, except for the PIN, which stays. */
  write(changes: ProfileChanges): object {
    const { gender, birthday, pin, maxClassification: most, minGuardedClassification: guarded } = changes;
    const said = Object.entries(copied).map(([theirs, ours]) => [theirs, cleared(changes[ours])]);
    return {
      ...(Object.fromEntries(said) as object),
      Gender: cleared(gender && capitalize(gender)),
      Birthday: birthday?.toISOString(),
      PinCode: pin || undefined,
      FilterRatingRestrictions: idsOf(most, (level, limit) => level <= limit),
      GuardRatingRestrictions: idsOf(guarded, (level, limit) => level >= limit),
    };
  },

  /** Applies changes that the service has accepted. */
  apply({ id: _id, pin, ...changes }: ProfileChanges, profile: TProfile): TProfile {
    const given = Object.entries(changes).filter(([, value]) => value !== undefined);
    return Object.assign(profile, Object.fromEntries(given), pin ? { hasPin: true } : null);
  },
};

/** The lowest rating, which limits most, for a list whose ratings are all unknown. Null for an empty list. */
function strictestFor(ids: readonly string[] | null | undefined): TClassification | null {
  return (ids?.length && TClassification.classifications[0]) || null;
}

/** Returns an empty text for null, which the service would ignore. */
function cleared<T>(value: T | null): T | "" {
  return value === null ? "" : value;
}

/** The ids of the ratings within a limit: none for null, which lifts it, and undefined for an unchanged one. */
function idsOf(
  limit: TClassification | null | undefined,
  within: (level: number, limit: number) => boolean,
): string[] | undefined {
  if (!limit) return limit === null ? [] : undefined;
  return [...TClassification.cache.values()]
    .filter(({ level }) => within(level, limit.level))
    .map(({ id }) => id);
}
