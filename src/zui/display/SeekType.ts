import { enumeration, type EnumOf } from "zcore/Enum";

/** What began a seek: a call of `seek`, or somebody outside who set `seeking`. */
export const SeekType = enumeration({ Automatic: null, Manual: null, None: null });
export type SeekType = EnumOf<typeof SeekType>;
