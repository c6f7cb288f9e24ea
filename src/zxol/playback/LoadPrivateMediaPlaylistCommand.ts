import { TItem } from "store/api/item/TItem";
import { TMediaItem } from "store/api/playback/TMediaItem";
import { need } from "zinject/need";
import type { TMedia } from "zui/player/media/TMedia";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import { type PlaylistRecord, Playlists } from "zxol/playback/Playlists";

export class LoadPrivateMediaPlaylistCommand extends ProfileCommand<TMedia> {
  private readonly item = need(TItem);
  private readonly media = need(TMediaItem);
  private readonly playlists = need(Playlists);

  protected override readonly quotesService = true;

  protected override execute2(): void {
    const loader = this.service.createLoader(this.playlists.query(this.item, this.media));
    this.loadFrom(this.addAuthHeaders(loader)); // the one request with a token that is no POST
  }

  protected override loadCompleted(record: PlaylistRecord): void {
    this.completed(this.playlists.read(record));
  }
}
