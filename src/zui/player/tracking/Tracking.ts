import { same } from "zcore/Enum";
import { hasScheme } from "zcore/net/hasScheme";
import { type MediaEvent, MediaEventType } from "zui/player/media/MediaEvent";
import type { TMedia } from "zui/player/media/TMedia";
import { Player } from "zui/player/Player";
import type { TrackingData } from "zui/player/TPlayerError";

/** The addresses to call for the events of a media. */
export interface TrackedCalls {
  /** The events that are followed. */
  readonly types: readonly MediaEventType[];
  callsFor(event: Omit<MediaEvent, "trackingData">): TrackingData[];
}

/** Base of the trackers, which report the events of a media. */
export abstract class Tracking {
  constructor(
    protected readonly media: TMedia,
    protected readonly calls: TrackedCalls,
  ) {}

  protected send(
    type: MediaEventType,
    playTime: number | null = null,
    errorCode: number | null = null,
  ): void {
    if (!this.calls.types.some((wanted) => same(wanted, type))) return;
    const event = { type, media: this.media, playTime, errorCode };
    const trackingData = this.calls.callsFor(event);
    this.media.trackEvent.dispatch({ ...event, trackingData });
    for (const data of trackingData) Player.track(data);
  }

  /** A click on an ad leads to its page, outside the app. */
  protected click(): void {
    this.send(MediaEventType.Click);
    const { clickThrough } = this.media;
    if (clickThrough && hasScheme(clickThrough)) window.open(clickThrough, "_blank", "noopener");
  }
}
