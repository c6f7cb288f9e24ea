import { TItem } from "store/api/item/TItem";
import { TMediaItem } from "store/api/playback/TMediaItem";
import { need } from "zinject/need";
import type { TMedia } from "zui/player/media/TMedia";
import { ODataServiceCommand } from "zxol/common/ODataServiceCommand";
import { type PlaylistRecord, Playlists } from "zxol/playback/Playlists";

export class LoadPublicMediaPlaylistCommand extends ODataServiceCommand<TMedia> {
  private readonly item = need(TItem);
  private readonly media = need(TMediaItem);
  private readonly playlists = need(Playlists);

  protected override readonly quotesService = true;

  override execute(): void {
    this.load(this.playlists.query(this.item, this.media));
  }

  protected override loadCompleted(record: PlaylistRecord): void {
    this.completed(this.playlists.read(record));
  }
}
