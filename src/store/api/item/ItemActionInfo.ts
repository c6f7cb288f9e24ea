import type { TOffer } from "store/api/item/offer/TOffer";
import type { TItem } from "store/api/item/TItem";
import { enumeration, type EnumOf } from "zcore/Enum";

export const ItemActionInfoType = enumeration({
  CastAndCrew: null,
  Recommended: null,
  Checkout: (offer: TOffer | null) => ({ offer }),
  Trailers: null,
});
export type ItemActionInfoType = EnumOf<typeof ItemActionInfoType>;

/** One of the pages that belong to an item. */
export class ItemActionInfo {
  constructor(
    readonly item: TItem,
    readonly type: ItemActionInfoType,
  ) {}
}
