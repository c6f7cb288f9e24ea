import { enumeration, type EnumOf } from "zcore/Enum";

/** What has happened to a video. Native players report it by these names. */
export const VideoStateChange = enumeration({
  PLAYBACK_STARTED: null,
  PLAYBACK_STOPPED: null,
  PLAYBACK_PAUSED: null,
  PLAYBACK_COMPLETED: null,
  BUFFER_EMPTY: null,
  BUFFER_FULL: null,
  SEEKING_STARTED: null,
  SEEKING_STOPPED: null,
  VOLUME_CHANGED: null,
  MUTE_ON: null,
  MUTE_OFF: null,
  METADATA_LOADED: null,
  FULLSCREEN_ENTERED: null,
  FULLSCREEN_EXITED: null,
});
export type VideoStateChange = EnumOf<typeof VideoStateChange>;
