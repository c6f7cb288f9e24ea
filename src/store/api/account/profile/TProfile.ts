import { TEntity } from "app/model/TEntity";
import type { TWallet } from "store/api/commerce/TWallet";
import type { TClassification } from "store/api/item/TClassification";

/** One of the people who share an account. */
export class TProfile extends TEntity {
  /** No particular profile: the active one, or one the user has still to choose. */
  static readonly NULL = new TProfile(null, "null");
  /** Stands as the active profile until the real one is known. */
  static readonly PENDING = new TProfile(null, "pending");

  firstName: string | null = null;
  lastName: string | null = null;
  gender: string | null = null;
  /** As entered in a form; the service never sends it. */
  pin = "";
  birthday: Date | null = null;
  email: string | null = null;
  /** Accepts marketing mail. */
  marketing = false;
  hasPin = false;
  contentSharing = true;
  canPurchase = false;
  /** Pays with the account's cards and wallet. */
  useAccountPaymentMethods = false;
  /** The strictest rating the profile may browse; null for all. */
  maxClassification: TClassification | null = null;
  /** From this rating on, playing asks for the PIN; null for never. */
  minGuardedClassification: TClassification | null = null;
  wallet: TWallet | null = null;

  get fullName(): string {
    const last = this.lastName === null ? "" : ` ${this.lastName}`;
    return ((this.firstName ?? "") + last).trimStart();
  }
}
