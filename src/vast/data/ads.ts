import type { Creative } from "vast/data/creatives";
import { TrackingEventType, TTrackable, type TTrackingEvent } from "vast/data/tracking";
import type { VastError } from "vast/VastError";
import { enumeration, type EnumOf } from "zcore/Enum";

export const PricingModel = enumeration({ Cpc: null, Cpm: null, Cpe: null, Cpv: null });
export type PricingModel = EnumOf<typeof PricingModel>;

export interface Pricing {
  readonly value: number | null;
  readonly model: PricingModel | null;
  readonly currency: string | null;
}

/** The fields that ads have in common with the wrappers that lead to them. */
export abstract class AdBase extends TTrackable {
  adSystem: string | null = null;
  adSystemVersion: string | null = null;
  /** In the order of their sequence. */
  readonly creatives: Creative[] = [];
  /** As they stand in the document. */
  readonly extensions: Element[] = [];

  get errors(): TTrackingEvent[] {
    return this.eventsOf(TrackingEventType.Error);
  }

  get impressions(): TTrackingEvent[] {
    return this.eventsOf(TrackingEventType.Impression);
  }

  /** Takes over the events of a wrapper that led here. */
  appendWrapper(wrapper: Wrapper, atFront = false): void {
    this.append(wrapper, atFront);
    for (const creative of wrapper.creatives) for (const own of this.creatives) own.append(creative);
  }
}

export class InLine extends AdBase {
  adTitle: string | null = null;
  description: string | null = null;
  readonly surveys: string[] = [];
  advertiser: string | null = null;
  pricing: Pricing | null = null;
}

/** Leads to another document that has the ad. */
export class Wrapper extends AdBase {
  uri: string | null = null;
  followAdditionalWrappers: boolean | null = null;
  allowMultipleAds: boolean | null = null;
  fallbackOnNoAd: boolean | null = null;
}

export class Ad {
  id: string | null = null;
  inLine: InLine | null = null;
  wrapper: Wrapper | null = null;
  /** The ad's place among ads that play one after another; 0 for an ad that stands by itself. */
  sequence = 0;
}

export class VastResponse {
  version: number | null = null;
  /** Ads that play one after another. */
  adPod: Ad[] = [];
  /** Ads to choose from. */
  adBuffet: Ad[] = [];
  /** The address to call when the server had no ad. */
  error: string | null = null;
  uri: string | null = null;
}

/** An error, with the addresses that are to be told of it. */
export class TrackingError extends TTrackable {
  constructor(
    readonly error: VastError,
    events: readonly TTrackingEvent[] = [],
  ) {
    super();
    this.appendEvents(events);
  }
}
