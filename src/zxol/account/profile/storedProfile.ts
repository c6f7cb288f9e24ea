import { TProfile } from "store/api/account/profile/TProfile";
import { TClassification } from "store/api/item/TClassification";

/** The fields of a profile that may be stored on the device. */
interface StoredProfile {
  readonly id: string;
  readonly names: Pick<TProfile, "firstName" | "lastName">;
  readonly flags: Pick<TProfile, "hasPin" | "contentSharing" | "canPurchase" | "useAccountPaymentMethods">;
  readonly maxClassification: TClassification | null;
  readonly minGuardedClassification: TClassification | null;
}

export function writeProfile(profile: TProfile): StoredProfile {
  const { id, firstName, lastName, hasPin, contentSharing, canPurchase, useAccountPaymentMethods } = profile;
  const { maxClassification, minGuardedClassification } = profile;
  return {
    id,
    names: { firstName, lastName },
    flags: { hasPin, contentSharing, canPurchase, useAccountPaymentMethods },
    maxClassification,
    minGuardedClassification,
  };
}

export function readProfile(stored: unknown): TProfile {
  const { id, names, flags, maxClassification, minGuardedClassification } = stored as StoredProfile;
  return Object.assign(new TProfile(null, id), names, flags, {
    maxClassification: classificationOf(maxClassification),
    minGuardedClassification: classificationOf(minGuardedClassification),
  });
}

/** Without a network the ratings haven't been loaded. */
function classificationOf(stored: TClassification | null): TClassification | null {
  if (!stored?.id) return null;
  return TClassification.cache.get(stored.id) ?? Object.assign(new TClassification(), stored);
}
