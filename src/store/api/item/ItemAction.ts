import type { ItemActionInfo } from "store/api/item/ItemActionInfo";
import type { TOffer } from "store/api/item/offer/TOffer";
import type { TOfferRights } from "store/api/item/offer/TOfferRights";
import type { TCredit } from "store/api/item/TCredit";
import type { TItem } from "store/api/item/TItem";
import type { TLink } from "store/api/item/TLink";
import type { TTrailer } from "store/api/item/TTrailer";
import { enumeration, type EnumOf } from "zcore/Enum";

export const ItemAction = enumeration({
  ShowDetail: (item: TItem) => ({ item }),
  ShowRateInput: (item: TItem) => ({ item }),
  ShowShareOptions: (item: TItem) => ({ item }),
  ShowPurchaseOffers: (item: TItem, offer: TOffer) => ({ item, offer }),
  Info: (detail: unknown) => ({ detail }),
  ShowCredit: (credit: TCredit) => ({ credit }),
  ShowItemInfo: (info: ItemActionInfo) => ({ info }),
  SelectLink: (link: TLink) => ({ link }),
  Watch: (item: TItem, rights: TOfferRights) => ({ item, rights }),
  /** `item` is the item that the trailer belongs to. */
  WatchTrailer: (trailer: TTrailer, item: TItem) => ({ trailer, item }),
  Download: (item: TItem, rights: TOfferRights) => ({ item, rights }),
  ShowActions: (detail: unknown) => ({ detail }),
});
export type ItemAction = EnumOf<typeof ItemAction>;
