import { enumeration, type EnumOf } from "zcore/Enum";

/** Whether there is enough of a video to play on. */
export const VideoBufferState = enumeration({ FULL: null, EMPTY: null });
export type VideoBufferState = EnumOf<typeof VideoBufferState>;
