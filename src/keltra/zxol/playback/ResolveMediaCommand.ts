import type { Answer } from "app/mvc/Answer";
import { ForwardCommand } from "app/mvc/ForwardCommand";
import { ResolveMediaRequest } from "store/api/playback/PlaybackRequests";
import type { TMediaItem } from "store/api/playback/TMediaItem";
import { need } from "zinject/need";
import { AccountModel } from "zxol/account/AccountModel";
import { LoadPrivatePlaybackFiles, LoadPublicPlaybackFiles } from "zxol/playback/PlaybackFileRequests";

/** Loads the account's files for signed-in users, for trailers too, and the public files for all others. */
export class ResolveMediaCommand extends ForwardCommand<TMediaItem[]> {
  private readonly request = need(ResolveMediaRequest);
  private readonly accountModel = need(AccountModel);
  private readonly loadPrivatePlaybackFiles = need(LoadPrivatePlaybackFiles);
  private readonly loadPublicPlaybackFiles = need(LoadPublicPlaybackFiles);

  protected override dispatchForwardSignal(): Answer<TMediaItem[]> {
    const { accountModel, loadPrivatePlaybackFiles, loadPublicPlaybackFiles } = this;
    return (accountModel.active ? loadPrivatePlaybackFiles : loadPublicPlaybackFiles).dispatch(this.request);
  }
}
