import type { TReceipt } from "store/api/commerce/TReceipt";
import { enumeration, type EnumOf } from "zcore/Enum";

export const CommerceAction = enumeration({
  ShowPurchase: (data: unknown) => ({ data }),
  ShowSuccessfulPurchase: (receipt: TReceipt) => ({ receipt }),
});
export type CommerceAction = EnumOf<typeof CommerceAction>;
