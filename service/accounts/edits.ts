/*
 * Checks the profile, address, password and PIN values that a request carries, and refuses bad
 * ones by naming the field and the rule it breaks. Profile edits go through a table with one rule
 * per field, and nothing is written until every rule has passed. The read functions only check and
 * return; storing the result is left to their callers.
 */
import { ratingItems } from "../catalogue/ratings";
import type { Address, InvalidField } from "../contract";
import type { Ask, Json } from "../wire/Ask";
import { isoDate } from "../wire/isoDate";
import { refused } from "../wire/Refusal";
import type { Profile } from "./Accounts";

/**
 * The mean Gregorian year: 18 of them are 6574.365 days, so an age limit can fall some hours
 * beside the calendar birthday.
 */
const YEAR = 365.2425 * 24 * 60 * 60 * 1000;

/**
 * Undefined means that the value is fine. A pair carries the limit that was broken along with the
 * rule's name.
 */
type Rule = (value: Json) => InvalidField["Rule"] | [InvalidField["Rule"], string] | undefined;

/**
 * The default pattern matches any string. Length is tested first, so a PIN of five digits yields
 * MaxLength 4, not Pattern.
 */
const text =
  (most: number, pattern = /^/): Rule =>
  (value) => {
    if (typeof value !== "string") return "Pattern";
    if (value.length > most) return ["MaxLength", String(most)];
    return pattern.test(value) ? undefined : "Pattern";
  };
const name: Rule = (value) => (value === "" ? "IsRequired" : text(60)(value));
const flag: Rule = (value) => (typeof value === "boolean" ? undefined : "Pattern");
/**
 * An empty list passes, which is how restrictions are lifted.
 */
const ratings: Rule = (value) =>
  Array.isArray(value) && value.every((id) => ratingItems.some((rating) => rating.Id === id))
    ? undefined
    : "Pattern";

/**
 * Also the list of what may be edited. Apart from PinCode, the keys must be property names of
 * Profile, because editProfile assigns them as they are.
 */
const RULES: Record<string, Rule> = {
  FirstName: name,
  LastName: text(60),
  Email: text(120, /^[^\s@]+@[^\s@]+$/),
  Gender: text(20),
  Birthday: text(30, /^\d{4}-\d\d-\d\dT/),
  PinCode: text(4, /^\d{4}$/),
  SendMarketingMaterial: flag,
  EnableContentSharing: flag,
  EnablePurchase: flag,
  EnableAccountPaymentInstruments: flag,
  FilterRatingRestrictions: ratings,
  GuardRatingRestrictions: ratings,
};

const ADDRESS = ["AddressLine1", "AddressLine2", "City", "Country", "Postcode", "State"] as const;

/**
 * Takes over the fields that the body names, all of them or none. The primary profile must have an e-mail address,
 * and be of age.
 */
export function editProfile(
  profile: Profile,
  ask: Ask,
  { now, primary }: { now: number; primary: boolean },
): void {
  // Unlisted fields are dropped silently. Object.hasOwn also keeps out inherited names such as
  // "constructor".
  const changes = Object.entries(ask.body).filter(([field]) => Object.hasOwn(RULES, field));
  const faults = changes.flatMap(([Property, value]): InvalidField[] => {
    // Must come before the rule, whose pattern would refuse an empty address.
    if (Property === "Email" && value === "" && !primary) return [];
    // The age is looked at only once the text rule has passed.
    const broken =
      RULES[Property]?.(value) ?? (Property === "Birthday" ? ageRule(value, now, primary) : undefined);
    if (!broken) return [];
    const [Rule, Value] = Array.isArray(broken) ? broken : [broken];
    return [{ Property, Rule, ...(Value !== undefined && { Value }) }];
  });
  if (faults.length) throw refused.invalid(...faults);
  // These two aren't copied as sent: the PIN is stored as `pin`, and the birthday is rewritten by
  // isoDate.
  const { PinCode, Birthday, ...others } = Object.fromEntries(changes);
  Object.assign(profile, others);
  if (typeof PinCode === "string") profile.pin = PinCode;
  if (typeof Birthday === "string") profile.Birthday = isoDate(new Date(Birthday));
}

/** The parts of an address that a record holds. */
export function readAddress(record: Json | undefined): Partial<Address> {
  if (!record || typeof record !== "object" || Array.isArray(record)) return {};
  // Absent fields are left out rather than blanked, so a caller can tell them from emptied ones.
  const found = ADDRESS.flatMap((field) =>
    record[field] === undefined ? [] : [[field, record[field]] as const],
  );
  const faults = found.filter(([, value]) => text(100)(value));
  if (faults.length)
    throw refused.invalid(...faults.map(([Property]) => ({ Property, Rule: "Pattern" as const })));
  return Object.fromEntries(found);
}

export function readPassword(ask: Ask): string {
  const { Password } = ask.need("Password");
  if (Password.length < 6) throw refused.invalid({ Property: "Password", Rule: "MinLength", Value: "6" });
  return Password;
}

export function readPin(ask: Ask): string {
  const { PinCode } = ask.need("PinCode");
  // The same pattern as for PinCode in RULES; change both together.
  if (!/^\d{4}$/.test(PinCode)) throw refused.invalid({ Property: "PinCode", Rule: "Pattern" });
  return PinCode;
}

function ageRule(
  value: Json,
  now: number,
  adult: boolean,
): [InvalidField["Rule"], string] | "Pattern" | undefined {
  const born = typeof value === "string" ? Date.parse(value) : Number.NaN;
  // Catches dates that look right but don't exist, such as a month 13.
  if (Number.isNaN(born)) return "Pattern";
  // Without the adult limit the latest birth is `now`, so only births in the future are too late.
  const latest = now - (adult ? 18 * YEAR : 0);
  if (born > latest) return ["MaxValue", isoDate(latest)];
  const earliest = now - 116 * YEAR;
  return born < earliest ? ["MinValue", isoDate(earliest)] : undefined;
}
