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

/** What ads have in common with what leads to them. */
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

  /** Takes over the events of what led here. */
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

/** Says where another document has the ad. */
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
  /** Its place among those that play one after another; 0 for an ad that stands by itself. */
  sequence = 0;
}

export class VastResponse {
  version: number | null = null;
  /** Play one after another. */
  adPod: Ad[] = [];
  /** To choose from. */
  adBuffet: Ad[] = [];
  /** Called when the server had no ad. */
  error: string | null = null;
  uri: string | null = null;
}

/** Something that went wrong, with those who want to know. */
export class TrackingError extends TTrackable {
  constructor(
    readonly error: VastError,
    events: readonly TTrackingEvent[] = [],
  ) {
    super();
    this.appendEvents(events);
  }
}
