import { TProfile } from "store/api/account/profile/TProfile";
import { TClassification } from "store/api/item/TClassification";

/** The fields of a profile that may be stored on the device. */
interface StoredProfile {
  readonly id: string;
  readonly names: Pick<TProfile, "firstName" | "lastName">;
  readonly flags: Pick<TProfile, "hasPin" | "contentSharing" | "canPurchase" | "useAccountPaymentMethods">;
  readonly maxClassification?: string | undefined;
  readonly minGuardedClassification?: string | undefined;
}

export function writeProfile(profile: TProfile): StoredProfile {
  const { id, firstName, lastName, hasPin, contentSharing, canPurchase, useAccountPaymentMethods } = profile;
  return {
    id,
    names: { firstName, lastName },
    flags: { hasPin, contentSharing, canPurchase, useAccountPaymentMethods },
    maxClassification: profile.maxClassification?.id,
    minGuardedClassification: profile.minGuardedClassification?.id,
  };
}

export function readProfile(stored: unknown): TProfile {
  const { id, names, flags, maxClassification, minGuardedClassification } = stored as StoredProfile;
  return Object.assign(new TProfile(null, id), names, flags, {
    maxClassification: classificationOf(maxClassification),
    minGuardedClassification: classificationOf(minGuardedClassification),
  });
}

function classificationOf(id: string | undefined): TClassification | null {
  return TClassification.cache.get(id ?? "") ?? null;
}
