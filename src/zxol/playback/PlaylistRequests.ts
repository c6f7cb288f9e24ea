import { ResponderSignal2 } from "app/mvc/ResponderSignal";
import { TItem } from "store/api/item/TItem";
import { TMediaItem } from "store/api/playback/TMediaItem";
import type { TMedia } from "zui/player/media/TMedia";

/** Loads what the active profile is to be played. */
export class LoadPrivateMediaPlaylist extends ResponderSignal2<TItem, TMediaItem, TMedia> {
  constructor() {
    super(TItem, TMediaItem);
  }
}

/** Loads what anybody is to be played. */
export class LoadPublicMediaPlaylist extends ResponderSignal2<TItem, TMediaItem, TMedia> {
  constructor() {
    super(TItem, TMediaItem);
  }
}
