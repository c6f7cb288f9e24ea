/*
 * Holds what a creative can be made of, as records that the XML parser fills and that wrappers
 * later add to. A creative carries one of three kinds of content, and a field stays null where the
 * document gave nothing readable for it. Events sit in the one list inherited from the trackable
 * base class, and getters filter that list by type. When a wrapper has led to an ad, its creatives
 * are appended to those of the ad, which brings over events only: click targets, sizes and files
 * remain the ad's own.
 */
import { TClickTrackable, TrackingEventType, TTrackable, type TTrackingEvent } from "vast/data/tracking";
import { enumeration, type EnumOf } from "zcore/Enum";

/**
 * A percentage is held as a share of the film's duration, so 25% becomes a fraction of 0.25.
 */
export const SkipOffset = enumeration({
  OffsetTime: (seconds: number) => ({ seconds }),
  OffsetPercent: (fraction: number) => ({ fraction }),
});
export type SkipOffset = EnumOf<typeof SkipOffset>;

export const IconPosition = enumeration({
  Left: null,
  Right: null,
  Top: null,
  Bottom: null,
  Pixels: (pixels: number) => ({ pixels }),
});
export type IconPosition = EnumOf<typeof IconPosition>;

export const DeliveryType = enumeration({ Streaming: null, Progressive: null });
export type DeliveryType = EnumOf<typeof DeliveryType>;

export const CompanionRequiredType = enumeration({ All: null, Any: null, None: null });
export type CompanionRequiredType = EnumOf<typeof CompanionRequiredType>;

export interface MediaFile {
  readonly uri: string;
  readonly id: string | null;
  readonly delivery: DeliveryType | null;
  /** The MIME type. */
  readonly type: string | null;
  readonly width: number | null;
  readonly height: number | null;
  readonly codec: string | null;
  readonly bitrate: number | null;
  readonly minBitrate: number | null;
  readonly maxBitrate: number | null;
  readonly scalable: boolean | null;
  readonly maintainAspectRatio: boolean | null;
  readonly apiFramework: string | null;
}

export interface StaticResource {
  readonly uri: string;
  /** The MIME type. */
  readonly creativeType: string | null;
}

/** A picture, page or markup that is shown beside a film or above it. */
export class Resource extends TClickTrackable {
  width: number | null = null;
  height: number | null = null;
  apiFramework: string | null = null;
  staticResource: StaticResource | null = null;
  iframeResource: string | null = null;
  htmlResource: string | null = null;
}

export class Icon extends Resource {
  program: string | null = null;
  xPosition: IconPosition | null = null;
  yPosition: IconPosition | null = null;
  /** Both in seconds. */
  offset: number | null = null;
  duration: number | null = null;

  get viewTrackings(): TTrackingEvent[] {
    return this.eventsOf(TrackingEventType.IconView);
  }
}

export class CompanionAd extends Resource {
  id: string | null = null;
  expandedWidth: number | null = null;
  expandedHeight: number | null = null;
  assetWidth: number | null = null;
  assetHeight: number | null = null;
  adSlotId: string | null = null;
  altText: string | null = null;
  adParameters: string | null = null;
}

export class NonLinear extends Resource {
  id: string | null = null;
  expandedWidth: number | null = null;
  expandedHeight: number | null = null;
  scalable: boolean | null = null;
  maintainAspectRatio: boolean | null = null;
  /** In seconds. */
  minSuggestedDuration: number | null = null;
  adParameters: string | null = null;
}

/** Ads that lie above the film. Events added here are for each of them. */
export class NonLinearAds extends TTrackable {
  readonly nonLinear: NonLinear[] = [];
}

/** An ad that is a film. */
export class Linear extends TClickTrackable {
  /** In seconds. */
  duration: number | null = null;
  readonly mediaFiles: MediaFile[] = [];
  readonly icons: Icon[] = [];
  adParameters: string | null = null;
  skipOffset: SkipOffset | null = null;

  get customClicks(): TTrackingEvent[] {
    return this.eventsOf(TrackingEventType.CustomClick);
  }

  /**
   * An offset of 0 still makes the film skippable, as only null stands for no offset.
   */
  get skippable(): boolean {
    return this.skipOffset !== null;
  }

  /** After how many seconds it may be skipped. */
  get skipDuration(): number | null {
    // Without an offset the answer is the film's whole duration. A share needs that duration: 0.25
    // of 20 seconds gives 5, and with an unknown duration the result is null. A fixed time is
    // returned as it is, even if it lies beyond the end of the film.
    const { skipOffset, duration } = this;
    if (skipOffset?.name === "OffsetTime") return skipOffset.seconds;
    return skipOffset && duration !== null ? skipOffset.fraction * duration : duration;
  }
}

/** A part of an ad: a film, companions or ads above the film, but only one of the three. */
export class Creative {
  id: string | null = null;
  sequence = 0;
  adId: string | null = null;
  linear: Linear | null = null;
  companionAds: CompanionAd[] | null = null;
  companionRequired: CompanionRequiredType | null = null;
  nonLinearAds: NonLinearAds | null = null;

  /** Takes over the events of another creative of the same kind. */
  append(other: Creative): void {
    // Both sides need the same kind of content, otherwise nothing happens. Wrappers rely on this,
    // as each of their creatives is offered to each creative of the ad.
    if (this.linear && other.linear) this.linear.append(other.linear);
    else if (this.companionAds && other.companionAds) this.appendCompanions(other.companionAds);
    else if (this.nonLinearAds && other.nonLinearAds) this.nonLinearAds.append(other.nonLinearAds);
  }

  appendCompanions(others: readonly CompanionAd[]): void {
    const own = this.companionAds ?? [];
    // A single companion on either side is enough to pair them, even if their ids or sizes differ.
    const only = own.length === 1 && others.length === 1;
    for (const companion of own)
      for (const other of others) if (only || isSamePlace(companion, other)) companion.append(other);
  }
}

/**
 * An id decides where there is one: a companion with the id x doesn't match one without an id,
 * however alike their sizes. Without ids both width and height must agree, and two missing sizes
 * count as equal.
 */
function isSamePlace(a: CompanionAd, b: CompanionAd): boolean {
  return a.id === b.id && (a.id !== null || (a.width === b.width && a.height === b.height));
}
