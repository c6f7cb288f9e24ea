import { TEntity } from "app/model/TEntity";
import type { TProfile } from "store/api/account/profile/TProfile";
import type { TAddress } from "store/api/account/TAddress";
import type { TSubscription } from "store/api/account/TSubscription";

export class TAccount extends TEntity {
  /** The primary profile. */
  profile: TProfile | null = null;
  address: TAddress | null = null;
  subscriptions: TSubscription[] = [];
  /** Whether the customer lets usage be tracked under the account's id. */
  trackUsage = false;
}
