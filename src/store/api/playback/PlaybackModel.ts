import type { Answer } from "app/mvc/Answer";
import type { ServiceError } from "app/mvc/ServiceError";
import { OfferDelivery, type TOfferRights } from "store/api/item/offer/TOfferRights";
import type { TItem } from "store/api/item/TItem";
import type { Playready, Widevine } from "store/api/playback/DrmSettings";
import { ResolveMedia, ResolveMediaRequest } from "store/api/playback/PlaybackRequests";
import { TMediaItem } from "store/api/playback/TMediaItem";
import { enumeration, type EnumOf } from "zcore/Enum";
import { need } from "zinject/need";
import { Signal1 } from "zsignal/Signal";

export const PlaybackModelState = enumeration({
  Inactive: null,
  Initializing: null,
  Ready: null,
  Error: (message: string | ServiceError) => ({ message }),
});
export type PlaybackModelState = EnumOf<typeof PlaybackModelState>;

/**
 * The item that is about to be played, and its files. `initialize` looks for the files; its caller follows
 * `stateChanged`, and chooses a file if there are several.
 */
export class PlaybackModel {
  private readonly resolveMedia = need(ResolveMedia);

  readonly stateChanged = new Signal1<PlaybackModelState>();

  item: TItem | null = null;
  /** The rights that the item is played under. */
  rights: TOfferRights | null = null;
  /** The files, the tallest picture first; null until they are known. */
  mediaItems: TMediaItem[] | null = null;

  // The service's settings.
  heartbeatFrequency = -1;
  markWatchedFromEnd = 0;
  playready: Playready | null = null;
  widevine: Widevine | null = null;

  private current: PlaybackModelState = PlaybackModelState.Inactive;
  private chosen: TMediaItem = TMediaItem.NULL;
  private resolving: Answer<TMediaItem[]> | null = null;

  get state(): PlaybackModelState {
    return this.current;
  }

  set state(state: PlaybackModelState) {
    if (state === this.current) return;
    this.current = state;
    this.stateChanged.dispatch(state);
  }

  /** The file to play: one of the media items, or `TMediaItem.NULL`. */
  get activeMedia(): TMediaItem {
    return this.mediaItems?.includes(this.chosen) ? this.chosen : TMediaItem.NULL;
  }

  set activeMedia(media: TMediaItem) {
    if (this.mediaItems?.includes(media)) this.chosen = media;
  }

  /** In seconds. */
  get resumePosition(): number {
    return this.item?.session?.resumePosition ?? 0;
  }

  initialize(item: TItem, rights: TOfferRights | null): void {
    this.clear();
    this.item = item;
    this.rights = rights;
    this.state = PlaybackModelState.Initializing;
    if (rights) this.resolveMediaUrl(item, rights);
    else this.state = PlaybackModelState.Error("No rights to play this item");
  }

  clear(): void {
    const { resolving } = this;
    this.resolving = null;
    resolving?.cancel();
    this.item = null;
    this.rights = null;
    this.mediaItems = null;
    this.state = PlaybackModelState.Inactive;
  }

  private resolveMediaUrl(item: TItem, rights: TOfferRights): void {
    const answer = this.resolveMedia.dispatch(new ResolveMediaRequest(item, rights, OfferDelivery.Stream));
    this.resolving = answer;
    answer.completed.add((mediaItems) => {
      this.mediaItems = mediaItems;
      this.state = PlaybackModelState.Ready;
    });
    answer.failed.add((error) => {
      this.state = PlaybackModelState.Error(error);
    });
    answer.cancelled.add(() => {
      if (answer === this.resolving) this.clear(); // cancelled from outside
    });
  }
}
