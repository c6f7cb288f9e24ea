import { enumeration, type EnumOf } from "zcore/Enum";

/** What began a seek: a call of `seek`, or code outside the video that set `seeking`. */
export const SeekType = enumeration({ Automatic: null, Manual: null, None: null });
export type SeekType = EnumOf<typeof SeekType>;
