import type { ActionSequence } from "app/mvc/ActionSequence";
import { TEntitlement } from "store/api/account/TEntitlement";
import { OfferDelivery } from "store/api/item/offer/TOfferRights";
import { PlaybackModel } from "store/api/playback/PlaybackModel";
import { need } from "zinject/need";
import { AuthorizePlayback } from "zxol/playback/AuthorizePlaybackCommand";
import { LoadPrivatePlaybackFilesCommand } from "zxol/playback/LoadPrivatePlaybackFilesCommand";

/** Opens a playback session before it loads an entitled item's files, where the service wants heartbeats. */
export class LoadAuthorizedPlaybackFilesCommand extends LoadPrivatePlaybackFilesCommand {
  private readonly authorizePlayback = need(AuthorizePlayback);
  private readonly playbackModel = need(PlaybackModel);

  protected override addCustomSteps(sequence: ActionSequence): void {
    const { item, rights, delivery, excludeUrls } = this.request;
    if (excludeUrls) return; // nothing is going to be played
    super.addCustomSteps(sequence);
    const isWatched = delivery !== OfferDelivery.Download && this.playbackModel.heartbeatFrequency > 0;
    if (isWatched && rights instanceof TEntitlement)
      sequence.add("Authorize Playback", () => this.authorizePlayback.dispatch(item, rights));
  }
}
