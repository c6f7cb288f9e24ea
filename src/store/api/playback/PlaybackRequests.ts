import { ResponderSignal1, ResponderSignal2 } from "app/mvc/ResponderSignal";
import type { OfferDelivery, TOfferRights } from "store/api/item/offer/TOfferRights";
import { TItem } from "store/api/item/TItem";
import { TMediaItem } from "store/api/playback/TMediaItem";
import type { TMedia } from "zui/player/media/TMedia";

export class ResolveMediaRequest {
  /** Asks which files there are, without addresses to play them from. */
  excludeUrls = false;

  constructor(
    readonly item: TItem,
    readonly rights: TOfferRights,
    readonly delivery: OfferDelivery,
  ) {}
}

export class HeartbeatRequest {
  constructor(
    readonly item: TItem,
    readonly position: number,
  ) {}
}

/** Finds the files from which an item can be played under the given rights. */
export class ResolveMedia extends ResponderSignal1<ResolveMediaRequest, TMediaItem[]> {
  constructor() {
    super(ResolveMediaRequest);
  }
}

/** Loads what the player is to play, advertisements included. */
export class ResolveMediaPlaylist extends ResponderSignal2<TItem, TMediaItem, TMedia> {
  constructor() {
    super(TItem, TMediaItem);
  }
}

/** Tells the service that an item is still being played. */
export class Heartbeat extends ResponderSignal1<HeartbeatRequest> {
  constructor() {
    super(HeartbeatRequest);
  }
}

export class MediaDownloadComplete extends ResponderSignal2<TItem, TMediaItem> {
  constructor() {
    super(TItem, TMediaItem);
  }
}
