import type { ProfileChanges } from "store/api/account/profile/ProfileRequests";
import { TProfile } from "store/api/account/profile/TProfile";
import { TClassification } from "store/api/item/TClassification";
import type { SelectOption } from "zui/input/SelectDisplay";

export interface RatingOption extends SelectOption {
  readonly label: string;
  readonly value: TClassification;
}

const ratings = new WeakMap<TClassification, RatingOption>();

/** The option for a rating, the same object in every form. */
export function ratingOption(rating: TClassification): RatingOption {
  const option = ratings.get(rating) ?? { label: rating.title ?? "", value: rating };
  ratings.set(rating, option);
  return option;
}

/** The record of a profile's forms. It starts with the profile's values, and knows which have changed. */
export class TProfileFormData {
  firstName!: string | null;
  lastName!: string | null;
  email!: string | null;
  /** "Male", "Female" or "Neutral". */
  gender!: string | null;
  marketing!: boolean;
  canPurchase!: boolean;
  useAccountPaymentMethods!: boolean;
  pin = "";
  pin2 = "";
  dobYear = "";
  dobMonth = "";
  dobDay = "";
  restrictedViewing: boolean;
  /** Counts only while the viewing is restricted. */
  classificationRestriction: RatingOption | null;

  constructor(readonly profile = new TProfile()) {
    const { birthday, maxClassification } = profile;
    Object.assign(this, Object.fromEntries(plain.map((name) => [name, profile[name]])));
    if (birthday) [this.dobYear, this.dobMonth, this.dobDay] = birthday.toISOString().split(/[-T]/) as Date3;
    this.restrictedViewing = maxClassification !== null;
    this.classificationRestriction = maxClassification && ratingOption(maxClassification);
  }

  get birthday(): Date | null {
    return birthdayFrom(this);
  }

  get maxClassification(): TClassification | null {
    return this.restrictedViewing ? (this.classificationRestriction?.value ?? null) : null;
  }

  /** The changed values for the service. */
  get changes(): ProfileChanges {
    const { profile, pin, birthday, maxClassification } = this;
    const changes: ProfileChanges = {};
    for (const name of plain)
      // An empty input equals a missing value.
      if ((this[name] ?? "") !== (profile[name] ?? "")) Object.assign(changes, { [name]: this[name] });
    if (pin) changes.pin = pin;
    if (birthday && birthday.getTime() !== profile.birthday?.getTime()) changes.birthday = birthday;
    if (maxClassification?.level !== profile.maxClassification?.level)
      changes.maxClassification = maxClassification;
    return changes;
  }
}

/** The birthday at midnight in UTC, the same day everywhere. Null for an incomplete date. */
export function birthdayFrom({ dobYear, dobMonth, dobDay }: Birthday): Date | null {
  if (!dobYear || !dobMonth || !dobDay) return null;
  return new Date(Date.UTC(Number(dobYear), Number(dobMonth) - 1, Number(dobDay)));
}

type Birthday = Pick<TProfileFormData, "dobYear" | "dobMonth" | "dobDay">;
type Date3 = [year: string, month: string, day: string];

const plain = [
  "firstName",
  "lastName",
  "email",
  "gender",
  "marketing",
  "canPurchase",
  "useAccountPaymentMethods",
] as const;
