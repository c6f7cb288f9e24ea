import { entity, Query } from "odata/Query";
import { TProfile } from "store/api/account/profile/TProfile";
import { TAccount } from "store/api/account/TAccount";
import { TAddress } from "store/api/account/TAddress";
import { TSubscription } from "store/api/account/TSubscription";
import { Countries } from "store/api/util/Countries";
import { toDate } from "zcore/util/Dates";
import type { AccountModel } from "zxol/account/AccountModel";
import { AccountCommand } from "zxol/account/auth/AccountCommand";
import { type ProfileRecord, SyncProfile } from "zxol/account/profile/SyncProfile";
import { readEach } from "zxol/util/readEach";

export interface AddressRecord {
  readonly AddressLine1?: string | null;
  readonly AddressLine2?: string | null;
  readonly City?: string | null;
  /** The country's code. */
  readonly Country?: string | null;
  readonly Postcode?: string | null;
  readonly State?: string | null;
}

interface SubscriptionRecord {
  readonly SubscriptionId: string;
  readonly Code: string;
  readonly Start?: string | null;
  readonly End?: string | null;
}

interface AccountRecord {
  readonly SubscriptionMemberships?: readonly SubscriptionRecord[] | null;
  readonly PrimaryUserProfileId: string;
  readonly DefaultPaymentInstrumentId?: string | null;
  readonly UserProfiles?: readonly ProfileRecord[] | null;
  readonly Address?: AddressRecord | null;
  readonly TrackUsage?: boolean | null;
}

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

const FIELDS = [
  "SubscriptionMemberships",
  "PrimaryUserProfileId",
  "DefaultPaymentInstrumentId",
  PROFILE_FIELDS,
  "Address",
  "TrackUsage",
].join();

export class GetUserAccountCommand extends AccountCommand {
  static query({ accountId }: AccountModel): Query {
    return Query.on(entity("UserAccounts", accountId ?? ""))
      .expand("UserProfiles,Address")
      .select(FIELDS);
  }

  protected override execute2(): void {
    this.ask(GetUserAccountCommand.query(this.accountModel));
  }

  protected override loadCompleted(record: AccountRecord): void {
    const { accountModel } = this;
    const active = (record.UserProfiles ?? []).filter(({ IsActive }) => IsActive);
    const profiles = readEach(active, (each) => SyncProfile.read(each, new TProfile(each, each.Id)));

    const account = new TAccount(record, accountModel.accountId ?? "");
    account.profile = profiles.find(({ id }) => id === record.PrimaryUserProfileId) ?? null;
    account.address = readAddress(record.Address ?? {}, new TAddress(record.Address));
    account.subscriptions = readEach(record.SubscriptionMemberships ?? [], readSubscription);
    account.trackUsage = record.TrackUsage === true;

    accountModel.load(account, profiles);
    accountModel.storeAccountModel.defaultPaymentMethodId = record.DefaultPaymentInstrumentId ?? null;
    this.completed();
  }
}

export function readAddress(record: AddressRecord, address: TAddress): TAddress {
  const code = record.Country ?? "";
  return Object.assign(address, {
    addressLine1: record.AddressLine1 ?? null,
    addressLine2: record.AddressLine2 ?? null,
    city: record.City ?? null,
    country: { code, name: Countries.get(code) },
    postcode: record.Postcode ?? null,
    state: record.State ?? null,
  });
}

/** An empty text clears a line. */
export function writeAddress(address: TAddress): AddressRecord {
  return {
    AddressLine1: address.addressLine1 ?? "",
    AddressLine2: address.addressLine2 ?? "",
    City: address.city ?? "",
    Country: address.country.code.toUpperCase(),
    Postcode: address.postcode ?? "",
    State: address.state ?? "",
  };
}

function readSubscription(record: SubscriptionRecord): TSubscription {
  const subscription = new TSubscription(record, record.SubscriptionId, record.Code);
  return Object.assign(subscription, { start: toDate(record.Start), end: toDate(record.End) });
}
