import { enumeration, type EnumOf } from "zcore/Enum";
import type { TMedia } from "zui/player/media/TMedia";
import type { TrackingData } from "zui/player/TPlayerError";

export const MediaEventType = enumeration({
  BreakStart: null,
  BreakEnd: null,
  Error: null,
  Start: null,
  Midpoint: null,
  FirstQuartile: null,
  ThirdQuartile: null,
  Complete: null,
  Progress: null,
  ProgressTime: (seconds: number) => ({ seconds }),
  ProgressPercent: (fraction: number) => ({ fraction }),
  Pause: null,
  Resume: null,
  Stop: null,
  Seek: null,
  Rewind: null,
  FastForward: null,
  Mute: null,
  Unmute: null,
  Fullscreen: null,
  ExitFullscreen: null,
  Click: null,
});
export type MediaEventType = EnumOf<typeof MediaEventType>;

/** An event of a media, with the addresses to call for it. */
export interface MediaEvent {
  readonly type: MediaEventType;
  readonly media: TMedia;
  /** In seconds. */
  readonly playTime: number | null;
  readonly errorCode: number | null;
  readonly trackingData: readonly TrackingData[];
}
