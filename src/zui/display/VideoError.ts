import { enumeration, type EnumOf } from "zcore/Enum";

const detail = (detail: unknown) => ({ detail });

/** Why a video can't go on, with an address, a message or the native player's own name for it. */
export const VideoError = enumeration({
  UNSUPPORTED_FORMAT: detail,
  PLAYBACK_ABORTED: detail,
  NETWORK_ERROR: detail,
  DECODE_ERROR: detail,
  UNKNOWN_ERROR: detail,
});
export type VideoError = EnumOf<typeof VideoError>;
