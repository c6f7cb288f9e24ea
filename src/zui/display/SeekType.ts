import { enumeration, type EnumOf } from "zcore/Enum";

/** Who began a seek: `seek`, or somebody outside who steps through the video. */
export const SeekType = enumeration({ Automatic: null, Manual: null, None: null });
export type SeekType = EnumOf<typeof SeekType>;
