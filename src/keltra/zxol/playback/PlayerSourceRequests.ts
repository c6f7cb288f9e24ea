import { ResponderSignal1, ResponderSignal2 } from "app/mvc/ResponderSignal";
import { TItem } from "store/api/item/TItem";
import { TMediaItem } from "store/api/playback/TMediaItem";
import { TMedia } from "zui/player/media/TMedia";

/** Gives a programme the address from which the player can play it. */
export class ResolveManifest extends ResponderSignal1<TMedia, TMedia> {
  constructor() {
    super(TMedia);
  }
}

/** Finds out what exactly the player is to play for an item: the programme, with its final address. */
export class GetPlayerSource extends ResponderSignal2<TItem, TMediaItem, TMedia> {
  constructor() {
    super(TItem, TMediaItem);
  }
}
