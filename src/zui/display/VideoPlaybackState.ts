import { enumeration, type EnumOf } from "zcore/Enum";

export const VideoPlaybackState = enumeration({ PLAYING: null, PAUSED: null, STOPPED: null });
export type VideoPlaybackState = EnumOf<typeof VideoPlaybackState>;
