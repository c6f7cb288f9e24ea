import { StackModel } from "app/model/StackModel";
import { ViewEntity } from "app/model/ViewEntity";
import { enumeration, type EnumOf } from "zcore/Enum";

export const CommerceType = enumeration({ Purchase: null, RedeemVoucher: null });
export type CommerceType = EnumOf<typeof CommerceType>;

/** What the tablet shows of a purchase, above everything but alerts. */
export class Commerce extends ViewEntity {}

/** Only the tablet has one. */
export class CommerceModel extends StackModel<Commerce> {}
