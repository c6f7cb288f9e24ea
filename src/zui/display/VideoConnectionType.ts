import { enumeration, type EnumOf } from "zcore/Enum";

/** A downloaded file can be sought as far as it is there, a stream everywhere. */
export const VideoConnectionType = enumeration({ PROGRESSIVE: null, STREAMING: null });
export type VideoConnectionType = EnumOf<typeof VideoConnectionType>;
