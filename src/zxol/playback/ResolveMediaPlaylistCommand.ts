import type { Answer } from "app/mvc/Answer";
import { ForwardCommand } from "app/mvc/ForwardCommand";
import { TItem } from "store/api/item/TItem";
import { TMediaItem } from "store/api/playback/TMediaItem";
import { need } from "zinject/need";
import type { TMedia } from "zui/player/media/TMedia";
import { AccountModel } from "zxol/account/AccountModel";
import { LoadPrivateMediaPlaylist, LoadPublicMediaPlaylist } from "zxol/playback/PlaylistRequests";

export class ResolveMediaPlaylistCommand extends ForwardCommand<TMedia> {
  private readonly item = need(TItem);
  private readonly media = need(TMediaItem);
  private readonly accountModel = need(AccountModel);
  private readonly loadPrivateMediaPlaylist = need(LoadPrivateMediaPlaylist);
  private readonly loadPublicMediaPlaylist = need(LoadPublicMediaPlaylist);

  protected override dispatchForwardSignal(): Answer<TMedia> {
    const { item, media, accountModel, loadPrivateMediaPlaylist, loadPublicMediaPlaylist } = this;
    return (accountModel.active ? loadPrivateMediaPlaylist : loadPublicMediaPlaylist).dispatch(item, media);
  }
}
