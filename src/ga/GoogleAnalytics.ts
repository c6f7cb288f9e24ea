import { Tracker, type TrackerOptions } from "ga/Tracker";

/** The trackers, one for each property. */
export class GoogleAnalytics {
  private readonly trackers = new Map<string, Tracker>();

  /** The options are those of the first call. */
  getTracker(trackingId: string, options?: Partial<TrackerOptions>): Tracker {
    let tracker = this.trackers.get(trackingId);
    if (!tracker) this.trackers.set(trackingId, (tracker = new Tracker(trackingId, options)));
    return tracker;
  }
}
