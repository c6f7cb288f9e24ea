import { TProfileFormData } from "store/account/edit/TProfileFormData";
import type { AccountChanges } from "store/api/account/AccountRequests";
import type { TAccount } from "store/api/account/TAccount";
import { TAddress } from "store/api/account/TAddress";
import { Countries } from "store/api/util/Countries";
import { SelectInputs } from "store/view/input/SelectInputs";
import type { SelectOption } from "zui/input/SelectDisplay";

/** What every form offers as countries. */
export const countryOptions: readonly SelectOption[] = SelectInputs.createOptionsFromMap(Countries.countries);

/** What the forms of an account fill in. It begins with what the account has, and knows what has changed. */
export class AccountFormData {
  /** The primary profile's. */
  readonly profile: TProfileFormData;
  readonly address: TAddress;
  trackUsage: boolean;

  constructor(private readonly account: TAccount) {
    this.profile = new TProfileFormData(account.profile ?? undefined);
    this.address = (account.address ?? new TAddress()).clone();
    this.trackUsage = account.trackUsage;
  }

  get selectedCountry(): SelectOption | null {
    const code = this.address.country.code.toLowerCase();
    return countryOptions.find(({ value }) => value === code) ?? null;
  }

  set selectedCountry(option: SelectOption | null) {
    const { value = "", label = "" } = option ?? {};
    this.address.country = { code: String(value), name: String(label) };
  }

  get disableTracking(): boolean {
    return !this.trackUsage;
  }

  set disableTracking(disabled: boolean) {
    this.trackUsage = !disabled;
  }

  /** What the service has to hear; always whose account it is. */
  get changes(): AccountChanges {
    const { account, profile, address, trackUsage } = this;
    const changes: AccountChanges = { profile: Object.assign(profile.changes, { id: account.profile?.id }) };
    if (!isSame(address, account.address ?? new TAddress())) changes.address = address;
    if (trackUsage !== account.trackUsage) changes.trackUsage = trackUsage;
    return changes;
  }
}

const lines = ["addressLine1", "addressLine2", "city", "postcode", "state"] as const;

function isSame(address: TAddress, other: TAddress): boolean {
  const sameCountry = address.country.code.toLowerCase() === other.country.code.toLowerCase();
  return sameCountry && lines.every((line) => (address[line] ?? "") === (other[line] ?? ""));
}
