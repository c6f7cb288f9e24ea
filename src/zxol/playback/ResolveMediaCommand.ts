import type { Answer } from "app/mvc/Answer";
import { ForwardCommand } from "app/mvc/ForwardCommand";
import { ServiceError } from "app/mvc/ServiceError";
import { TEntitlement } from "store/api/account/TEntitlement";
import { ItemType } from "store/api/item/ItemType";
import { OfferOwnership } from "store/api/item/offer/TOfferRights";
import { ResolveMediaRequest } from "store/api/playback/PlaybackRequests";
import type { TMediaItem } from "store/api/playback/TMediaItem";
import { need } from "zinject/need";
import { AccountModel } from "zxol/account/AccountModel";
import { LoadPrivatePlaybackFiles, LoadPublicPlaybackFiles } from "zxol/playback/PlaybackFileRequests";

/** Loads an item's files. Trailers need no account, and free items none either; all others need an entitlement. */
export class ResolveMediaCommand extends ForwardCommand<TMediaItem[]> {
  private readonly request = need(ResolveMediaRequest);
  private readonly accountModel = need(AccountModel);
  private readonly loadPrivatePlaybackFiles = need(LoadPrivatePlaybackFiles);
  private readonly loadPublicPlaybackFiles = need(LoadPublicPlaybackFiles);

  protected override dispatchForwardSignal(): Answer<TMediaItem[]> | null {
    const { request, accountModel } = this;
    const { item, rights } = request;
    const isFree = rights.ownership === OfferOwnership.Free;
    if (item.type === ItemType.Trailer || (isFree && !accountModel.active))
      return this.loadPublicPlaybackFiles.dispatch(request);
    if (isFree || rights instanceof TEntitlement) return this.loadPrivatePlaybackFiles.dispatch(request);
    this.failed(new ServiceError("3001", "You don't have rights to play this title."));
    return null;
  }
}
