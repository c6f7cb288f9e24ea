import type { VastResponse } from "vast/data/ads";
import type { TTrackingEvent } from "vast/data/tracking";
import { enumeration, type EnumOf, type EnumValue } from "zcore/Enum";

export const TimeOffset = enumeration({
  Start: null,
  End: null,
  Time: (seconds: number) => ({ seconds }),
  /** From 0 to 100. */
  Percentage: (percent: number) => ({ percent }),
  Position: (position: number) => ({ position }),
});
export type TimeOffset = EnumOf<typeof TimeOffset>;

export const BreakType = enumeration({
  Linear: null,
  NonLinear: null,
  Display: null,
  /** A break of several types. */
  Complex: (types: readonly EnumValue[]) => ({ types }),
});
export type BreakType = EnumOf<typeof BreakType>;

export const TemplateType = enumeration({
  Vast1: null,
  Vast2: null,
  Vast3: null,
  Custom: (type: string) => ({ type }),
});
export type TemplateType = EnumOf<typeof TemplateType>;

export const TrackingEventType = enumeration({ BreakStart: null, BreakEnd: null, Error: null });
export type TrackingEventType = EnumOf<typeof TrackingEventType>;

export interface Extension {
  readonly type: string | null;
  /** As it stands in the document. */
  readonly extension: Element | null;
}

/** Where the ads of a break are: in the schedule itself, or at an address. */
export class AdSource {
  id: string | null = null;
  allowMultipleAds = true;
  followRedirects: boolean | null = null;
  vast: VastResponse | null = null;
  customData: string | null = null;
  uri: string | null = null;
  templateType: TemplateType | null = null;
}

export class AdBreak {
  id: string | null = null;
  type: BreakType | null = null;
  timeOffset: TimeOffset | null = null;
  /** In seconds. */
  repeatAfter: number | null = null;
  adSource: AdSource | null = null;
  readonly trackingEvents: TTrackingEvent[] = [];
  readonly extensions: Extension[] = [];

  get errors(): TTrackingEvent[] {
    return this.trackingEvents.filter(({ type }) => type === TrackingEventType.Error);
  }
}

/** The schedule of a film's ad breaks. */
export class Vmap {
  version: number | null = null;
  readonly adBreaks: AdBreak[] = [];
  uri: string | null = null;
}
