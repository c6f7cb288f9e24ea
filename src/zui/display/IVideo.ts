import type { Signal1 } from "zsignal/Signal";
import type { Changed } from "zui/core/Node";
import type { VideoBufferState } from "zui/display/VideoBufferState";
import type { VideoConnectionType } from "zui/display/VideoConnectionType";
import type { VideoError } from "zui/display/VideoError";
import type { VideoPlaybackState } from "zui/display/VideoPlaybackState";
import type { VideoStateChange } from "zui/display/VideoStateChange";

/** A player of videos: a view in the page, or the phone's own. Times are in seconds. */
export interface IVideo {
  readonly playbackState: VideoPlaybackState;
  readonly bufferState: VideoBufferState;
  /** The share of the video that has loaded, from 0 to 1. */
  readonly bufferProgress: number;
  readonly currentTime: number;
  readonly duration: number;
  readonly videoWidth: number;
  readonly videoHeight: number;
  readonly metadataLoaded: boolean;
  source: string | null;
  seeking: boolean;
  autoPlay: boolean;
  loop: boolean;
  /** 1 for normal speed; others step through the video. */
  playbackRate: number;
  /** From 0 to 1. */
  volume: number;
  muted: boolean;
  /** Null until full screen was first asked for. */
  fullScreen: boolean | null;
  connection: VideoConnectionType;
  /** Milliseconds between looks at the player; 0 for none. */
  refreshRate: number;
  readonly stateChanged: Signal1<VideoStateChange>;
  readonly failed: Signal1<VideoError>;
  readonly changed: Signal1<Changed>;

  validate(): void;
  play(): void;
  pause(): void;
  stop(): void;
  seek(time: number): void;
}
