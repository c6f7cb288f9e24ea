import { TEntity } from "app/model/TEntity";
import { set } from "zcore/set";

export type AddressLines = Omit<TAddress, keyof TEntity | "clone">;

export class TAddress extends TEntity {
  addressLine1: string | null = null;
  addressLine2: string | null = null;
  city: string | null = null;
  country = { code: "", name: "" };
  postcode: string | null = null;
  state: string | null = null;

  clone(): TAddress {
    const { addressLine1, addressLine2, city, postcode, state } = this;
    const country = { ...this.country };
    return set(new TAddress(), { addressLine1, addressLine2, city, postcode, state, country });
  }
}
