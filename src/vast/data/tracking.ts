/*
 * Keeps the addresses to call for parts of an ad, each with the type of event that sets it off.
 * Objects that can be tracked hold one list for all types, from which eventsOf picks, while append
 * brings in the events of another object, such as a wrapper that led to the ad.
 */
import { enumeration, type EnumOf, type EnumValue } from "zcore/Enum";

export const TrackingEventType = enumeration({
  Impression: null,
  Error: null,
  Click: null,
  CustomClick: null,
  IconView: null,
  CreativeView: null,
  Start: null,
  Midpoint: null,
  FirstQuartile: null,
  ThirdQuartile: null,
  Complete: null,
  Mute: null,
  Unmute: null,
  Pause: null,
  Rewind: null,
  Resume: null,
  Fullscreen: null,
  ExitFullscreen: null,
  Expand: null,
  Collapse: null,
  AcceptInvitationLinear: null,
  CloseLinear: null,
  AcceptInvitation: null,
  Close: null,
  Skip: null,
  ProgressTime: (seconds: number) => ({ seconds }),
  ProgressPercent: (fraction: number) => ({ fraction }),
});
export type TrackingEventType = EnumOf<typeof TrackingEventType>;

/** An address to call when something happens. */
export interface TTrackingEvent {
  /** A `TrackingEventType`, or the type of an event for whole breaks. */
  readonly type: EnumValue | null;
  readonly uri: string;
  readonly id: string | null;
}

export function trackingEvent(type: EnumValue | null, uri: string, id: string | null = null): TTrackingEvent {
  return { type, uri, id };
}

export interface IdentifiableURI {
  readonly uri: string;
  readonly id: string | null;
}

export class TTrackable {
  readonly trackingEvents: TTrackingEvent[] = [];

  /**
   * The result is a new array, so changing it leaves the object's own list as it was. Events whose
   * type is null are not found this way.
   */
  eventsOf(type: EnumValue): TTrackingEvent[] {
    return this.trackingEvents.filter((event) => event.type === type);
  }

  append(other: TTrackable, atFront = false): void {
    this.appendEvents(other.trackingEvents, atFront);
  }

  /** Adds the events, but none that would call the same address for the same thing again. */
  appendEvents(events: readonly TTrackingEvent[], atFront = false): void {
    for (const event of [...events]) {
      // The id isn't compared, so the event that is already there stays, with its own id. Events
      // pushed straight onto the list, as the parser does, don't pass this check.
      if (this.trackingEvents.some(({ type, uri }) => type === event.type && uri === event.uri)) continue;
      if (atFront) this.trackingEvents.unshift(event);
      else this.trackingEvents.push(event);
    }
  }
}

export class TClickTrackable extends TTrackable {
  /** The address that a click opens. */
  clickThrough: IdentifiableURI | null = null;

  get clickTrackings(): TTrackingEvent[] {
    return this.eventsOf(TrackingEventType.Click);
  }
}
