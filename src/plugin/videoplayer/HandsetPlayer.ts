import { Handset } from "handset/api/Handset";
import { Exception, UnsupportedPlatformException } from "zcore/exception/Exception";
import { Signal1 } from "zsignal/Signal";
import type { Changed } from "zui/core/Node";
import type { IVideo } from "zui/display/IVideo";
import { VideoBufferState } from "zui/display/VideoBufferState";
import { VideoConnectionType } from "zui/display/VideoConnectionType";
import { VideoError } from "zui/display/VideoError";
import { VideoPlaybackState } from "zui/display/VideoPlaybackState";
import { VideoStateChange } from "zui/display/VideoStateChange";

const SERVICE = "HandsetPlayer";

/** The position of a film that was watched to its end. */
export const COMPLETED = -1;

interface IntEvent {
  readonly event: string;
  readonly value?: number;
}

/**
 * The phone's own player, which covers the app. `prepare` tells it what to play, and `play` opens it. It reports its
 * position every now and then, PLAYBACK_COMPLETED at the end of the film, and PLAYBACK_STOPPED when it closes.
 */
export class HandsetPlayer implements IVideo {
  readonly playbackStateChanged = new Signal1<VideoPlaybackState>();
  readonly stateChanged = new Signal1<VideoStateChange>();
  readonly failed = new Signal1<VideoError>();
  readonly changed = new Signal1<Changed>();

  title = "";
  /** In seconds. */
  startTime = 0;
  source: string | null = null;
  licenseUrl: string | null = null;

  playbackState: VideoPlaybackState = VideoPlaybackState.STOPPED;
  bufferState: VideoBufferState = VideoBufferState.EMPTY;
  bufferProgress = 0;
  /** The position in seconds: 0 until the player has reported one, `COMPLETED` from the end of the film on. */
  currentTime = 0;
  duration = 0;
  seeking = false;
  volume = 1;

  // These values are only kept: the player has settings of its own.
  muted = false;
  autoPlay = false;
  loop = false;
  readonly videoWidth = 0;
  readonly videoHeight = 0;
  readonly metadataLoaded = false;

  private listening = false;

  /** Tells the player what to play, and forgets the reports on the film before. */
  prepare(): void {
    this.listen();
    this.playbackState = VideoPlaybackState.STOPPED;
    this.bufferState = VideoBufferState.EMPTY;
    this.bufferProgress = this.currentTime = this.duration = 0;
    this.seeking = false;
    this.call("prepare", [this.title, this.startTime, this.source, this.licenseUrl]);
  }

  play(): void {
    this.call("play");
  }

  pause(): void {
    Handset.tell(SERVICE, "pause");
  }

  stop(): void {
    Handset.tell(SERVICE, "stop");
  }

  seek(time: number): void {
    Handset.tell(SERVICE, "seek", time);
  }

  validate(): void {}

  get playbackRate(): number {
    return 1;
  }

  set playbackRate(_rate: number) {
    throw unsupported("playbackRate");
  }

  get fullScreen(): boolean {
    return true;
  }

  set fullScreen(_fullScreen: boolean) {
    throw unsupported("fullScreen");
  }

  get connection(): VideoConnectionType {
    return VideoConnectionType.STREAMING;
  }

  set connection(_connection: VideoConnectionType) {
    throw unsupported("connection");
  }

  get refreshRate(): number {
    return 0;
  }

  set refreshRate(_rate: number) {
    throw unsupported("refreshRate");
  }

  /** Registers for the player's reports. Each call is answered again and again, once for every report. */
  private listen(): void {
    if (this.listening) return;
    this.listening = true;
    this.call("setIntEventListener", [], (event: IntEvent | null) => this.numberReported(event));
    this.call("setEventListener", [], (name: string) => this.stateReported(name));
    this.call("setErrorListener", [], this.fail);
  }

  private call<T>(
    action: string,
    args: readonly unknown[] = [],
    success: ((answer: T) => void) | null = null,
  ): void {
    try {
      Handset.exec(success, this.fail, SERVICE, action, args);
    } catch (error) {
      this.fail(Exception.getMessage(error));
    }
  }

  private readonly fail = (reason: unknown): void => {
    this.failed.dispatch(VideoError.UNKNOWN_ERROR(reason));
  };

  private numberReported(report: IntEvent | null): void {
    const { event, value = 0 } = report ?? {};
    switch (event) {
      case "BUFFER_UPDATE":
        this.bufferProgress = value;
        break;
      case "VOLUME_CHANGED":
        this.volume = value;
        break;
      case "VIDEO_DURATION":
        this.duration = value;
        break;
      case "VIDEO_POSITION":
        if (this.currentTime !== COMPLETED) this.currentTime = value;
        break;
      default:
    }
  }

  private stateReported(name: string): void {
    switch (name) {
      case "BUFFER_EMPTY":
        this.bufferState = VideoBufferState.EMPTY;
        break;
      case "BUFFER_FULL":
        this.bufferState = VideoBufferState.FULL;
        break;
      case "SEEKING_STARTED":
      case "SEEKING_STOPPED":
        this.seeking = name === "SEEKING_STARTED";
        this.stateChanged.dispatch(VideoStateChange[name]);
        break;
      case "PLAYBACK_COMPLETED":
        this.currentTime = COMPLETED;
        this.playbackState = VideoPlaybackState.STOPPED;
        this.stateChanged.dispatch(VideoStateChange.PLAYBACK_COMPLETED);
        break;
      case "PLAYBACK_STARTED":
        // Until now the position was that of the former film, whose player closes slowly, or the end of this one.
        if (this.playbackState === VideoPlaybackState.STOPPED) this.currentTime = 0;
        this.enter(VideoPlaybackState.PLAYING, VideoStateChange.PLAYBACK_STARTED);
        break;
      case "PLAYBACK_PAUSED":
        this.enter(VideoPlaybackState.PAUSED, VideoStateChange.PLAYBACK_PAUSED);
        break;
      case "PLAYBACK_STOPPED":
        this.enter(VideoPlaybackState.STOPPED, VideoStateChange.PLAYBACK_STOPPED);
        break;
      default:
    }
  }

  private enter(state: VideoPlaybackState, change: VideoStateChange): void {
    this.playbackState = state;
    this.playbackStateChanged.dispatch(state);
    this.stateChanged.dispatch(change);
  }
}

function unsupported(setter: string): Error {
  return new UnsupportedPlatformException(`plugin.videoplayer.HandsetPlayer can't set_${setter}`);
}
