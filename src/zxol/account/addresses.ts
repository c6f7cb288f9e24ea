import { TAddress } from "store/api/account/TAddress";
import { Countries } from "store/api/util/Countries";
import { set } from "zcore/set";

/** An address as the service keeps it. */
export interface AddressRecord {
  readonly AddressLine1?: string | null;
  readonly AddressLine2?: string | null;
  readonly City?: string | null;
  /** The country's code. */
  readonly Country?: string | null;
  readonly Postcode?: string | null;
  readonly State?: string | null;
}

export function readAddress(record: AddressRecord): TAddress {
  const code = record.Country ?? "";
  return set(new TAddress(record), {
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
