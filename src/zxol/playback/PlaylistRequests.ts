import { ResponderSignal2 } from "app/mvc/ResponderSignal";
import { TItem } from "store/api/item/TItem";
import { TMediaItem } from "store/api/playback/TMediaItem";
import type { TMedia } from "zui/player/media/TMedia";

/** Loads an item's playlist for the active profile. */
export class LoadPrivateMediaPlaylist extends ResponderSignal2<TItem, TMediaItem, TMedia> {
  constructor() {
    super(TItem, TMediaItem);
  }
}

/** Loads an item's playlist that anybody may play. */
export class LoadPublicMediaPlaylist extends ResponderSignal2<TItem, TMediaItem, TMedia> {
  constructor() {
    super(TItem, TMediaItem);
  }
}
