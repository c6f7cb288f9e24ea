import { ResponderSignal1 } from "app/mvc/ResponderSignal";
import { TItem } from "store/api/item/TItem";
import { ResolveMediaRequest } from "store/api/playback/PlaybackRequests";
import type { TMediaItem } from "store/api/playback/TMediaItem";

/** Asks for the files that the account may play. */
export class LoadPrivatePlaybackFiles extends ResponderSignal1<ResolveMediaRequest, TMediaItem[]> {
  constructor() {
    super(ResolveMediaRequest);
  }
}

/** Asks for the files that anybody may play. */
export class LoadPublicPlaybackFiles extends ResponderSignal1<ResolveMediaRequest, TMediaItem[]> {
  constructor() {
    super(ResolveMediaRequest);
  }
}

/** Checks whether the item may be played on this device, and asks for the PIN if need be. Cancelled if not. */
export class VerifyPlaybackRules extends ResponderSignal1<TItem, boolean> {
  constructor() {
    super(TItem);
  }
}
