import type { Ad, TrackingError } from "vast/data/ads";
import { TTrackable } from "vast/data/tracking";

/** The ads that a request has led to. Events added here are for each of them. */
export class Vast extends TTrackable {
  /** Ads that play one after another. */
  readonly adPod: readonly Ad[];
  /** Ads to choose from. */
  readonly adBuffet: readonly Ad[];
  inheritedEvents = false;

  constructor(
    ads: readonly Ad[],
    readonly errors: readonly TrackingError[],
  ) {
    super();
    this.adPod = ads.filter(({ sequence }) => sequence > 0).sort((a, b) => a.sequence - b.sequence);
    this.adBuffet = ads.filter(({ sequence }) => sequence <= 0);
  }

  /** Hands the events down to the creatives of all ads. */
  inheritEvents(): void {
    if (this.inheritedEvents) throw new Error("Cannot call inheritEvents more than once");
    this.inheritedEvents = true;
    for (const { inLine } of [...this.adPod, ...this.adBuffet])
      for (const { linear, companionAds, nonLinearAds } of inLine?.creatives ?? []) {
        for (const ad of nonLinearAds?.nonLinear ?? []) ad.append(nonLinearAds!);
        for (const shown of [linear, ...(companionAds ?? []), ...(nonLinearAds?.nonLinear ?? [])]) {
          shown?.append(inLine!);
          shown?.append(this);
        }
      }
  }
}
