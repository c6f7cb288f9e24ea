import { TEntity } from "app/model/TEntity";
import type { TEntitlement } from "store/api/account/TEntitlement";
import type { TOffer } from "store/api/item/offer/TOffer";
import type { TItem } from "store/api/item/TItem";

export class TReceipt extends TEntity {
  entity: TItem | null = null;
  offer: TOffer | null = null;
  /** Only for a purchase just made. */
  entitlement: TEntitlement | null = null;
  /** Only in the purchase history. */
  date: Date | null = null;
}
