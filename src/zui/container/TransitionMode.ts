import { enumeration, type EnumOf } from "zcore/Enum";

/** Whether the new view comes while the old one goes, or after it. */
export const TransitionMode = enumeration({ Parallel: null, Sequential: null });
export type TransitionMode = EnumOf<typeof TransitionMode>;
