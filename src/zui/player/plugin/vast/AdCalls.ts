import { trackingAddress } from "vast/builder/addresses";
import { TrackingEventType, type TTrackingEvent } from "vast/data/tracking";
import { TrackingEventType as BreakEventType } from "vmap/data/Vmap";
import { type EnumValue, inWords, isOf, same } from "zcore/Enum";
import { type MediaEvent, MediaEventType } from "zui/player/media/MediaEvent";
import type { TrackingData } from "zui/player/TPlayerError";
import type { TrackedCalls } from "zui/player/tracking/Tracking";

type Mapping = ReadonlyMap<EnumValue | null, MediaEventType>;

/** The events that have the same names in ads and in the player. */
const shared = [
  "Error",
  "Midpoint",
  "FirstQuartile",
  "ThirdQuartile",
  "Complete",
  "Pause",
  "Resume",
  "Rewind",
  "Mute",
  "Unmute",
  "Fullscreen",
  "ExitFullscreen",
  "Start",
  "Click",
] as const;

export const filmEvents: Mapping = new Map<EnumValue | null, MediaEventType>([
  ...shared.map((name) => [TrackingEventType[name], MediaEventType[name]] as const),
  [TrackingEventType.Impression, MediaEventType.Start],
  [TrackingEventType.CreativeView, MediaEventType.Start],
  [TrackingEventType.Skip, MediaEventType.Stop],
]);

export const iconEvents: Mapping = new Map<EnumValue | null, MediaEventType>([
  [TrackingEventType.IconView, MediaEventType.Start],
  [TrackingEventType.Click, MediaEventType.Click],
]);

export const breakEvents: Mapping = new Map<EnumValue | null, MediaEventType>([
  [BreakEventType.BreakStart, MediaEventType.Start],
  [BreakEventType.BreakEnd, MediaEventType.Stop],
]);

/** The addresses that an ad wants called. */
export class AdCalls implements TrackedCalls {
  readonly types: readonly MediaEventType[];
  private readonly calls: readonly { readonly type: MediaEventType; readonly event: TTrackingEvent }[];

  /** The events in `always` are followed even where no address is to be called for them. */
  constructor(events: readonly TTrackingEvent[], mapping: Mapping, always: readonly MediaEventType[] = []) {
    this.calls = events
      .flatMap((event) => {
        const type = mediaEventOf(event.type, mapping);
        return type && event.uri ? [{ type, event }] : [];
      })
      .sort((a, b) => a.event.type!.index - b.event.type!.index);
    const types = [...always, ...this.calls.map(({ type }) => type)];
    this.types = types.filter((type, i) => types.findIndex((other) => same(type, other)) === i);
  }

  callsFor({ type, media, playTime, errorCode }: Omit<MediaEvent, "trackingData">): TrackingData[] {
    const values = {
      assetURI: media.url ?? "",
      playTime: playTime ?? 0,
      ...(errorCode !== null && { errorCode }),
    };
    return this.calls
      .filter((call) => same(call.type, type))
      .map(({ event }) => ({ id: inWords(event.type!), url: trackingAddress(event.uri, values) }));
  }
}

function mediaEventOf(type: EnumValue | null, mapping: Mapping): MediaEventType | null {
  if (isOf(TrackingEventType, type)) {
    if (type.name === "ProgressTime") return MediaEventType.ProgressTime(type.seconds);
    if (type.name === "ProgressPercent") return MediaEventType.ProgressPercent(type.fraction);
  }
  return mapping.get(type) ?? null;
}
