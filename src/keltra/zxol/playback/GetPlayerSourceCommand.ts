import type { ActionSequence } from "app/mvc/ActionSequence";
import { SequenceCommand } from "app/mvc/SequenceCommand";
import { ServiceError } from "app/mvc/ServiceError";
import { ResolveManifest } from "keltra/zxol/playback/PlayerSourceRequests";
import { TItem } from "store/api/item/TItem";
import { ResolveMediaPlaylist } from "store/api/playback/PlaybackRequests";
import { TMediaItem } from "store/api/playback/TMediaItem";
import { need } from "zinject/need";
import { MediaType, type TMedia } from "zui/player/media/TMedia";
import { firstMediaOfType } from "zui/player/util/Medias";
import { saidByService } from "zxol/common/failures";
import { ZxolValidation } from "zxol/common/ZxolValidation";

const MANIFEST = "Resolve Manifest";

/** Asks for the playlist, and for the address of the programme in it. */
export class GetPlayerSourceCommand extends SequenceCommand<TMedia> {
  private readonly item = need(TItem);
  private readonly media = need(TMediaItem);
  private readonly resolveMediaPlaylist = need(ResolveMediaPlaylist);
  private readonly resolveManifest = need(ResolveManifest);

  private feature!: TMedia;

  protected populateSequence(sequence: ActionSequence): void {
    const { item, media } = this;
    sequence.add("Resolve Media Playlist", () => this.resolveMediaPlaylist.dispatch(item, media), {
      completed: (playlist) => (this.feature = firstMediaOfType(playlist, MediaType.Feature)!),
    });
    sequence.add(MANIFEST, () => this.resolveManifest.dispatch(this.feature));
  }

  protected override sequenceCompleted(): void {
    this.answer?.complete(this.feature);
  }

  protected override sequenceFailed(phase: string, error: ServiceError): void {
    const { code } = error;
    if (code === ZxolValidation.OFFLINE || code === "") super.sequenceFailed(phase, error);
    else {
      const said = phase === MANIFEST ? null : saidByService(error); // the manifest's errors are for developers
      const message = said ?? "An error occurred while trying to load this video.";
      super.sequenceFailed(phase, new ServiceError(ServiceError.SERVER_ERROR, message, error.url));
    }
  }
}
