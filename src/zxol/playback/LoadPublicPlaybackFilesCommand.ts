import type { Results } from "odata/JsonTranscoder";
import { ResolveMediaRequest } from "store/api/playback/PlaybackRequests";
import type { TMediaItem } from "store/api/playback/TMediaItem";
import { need } from "zinject/need";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { ODataServiceCommand } from "zxol/common/ODataServiceCommand";
import { type FileRecord, MediaItemMerger } from "zxol/playback/MediaItemMerger";
import { noFile, playbackFilesQuery, wantedFile } from "zxol/playback/playbackFiles";

export class LoadPublicPlaybackFilesCommand extends ODataServiceCommand<TMediaItem[]> {
  private readonly request = need(ResolveMediaRequest);
  private readonly profileModel = need(ProfileModel);
  private readonly merger = need(MediaItemMerger);

  override execute(): void {
    const { request, service, profileModel } = this;
    const wanted = wantedFile(request);
    if (!wanted) {
      this.failed(noFile(this.zxolValidation));
      return;
    }
    const loader = service.createLoader(playbackFilesQuery(request, profileModel.ticket));
    loader.headers.set("X-HTTP-Method-Override", "POST");
    this.send(loader, wanted);
  }

  protected override loadCompleted({ results }: Results<FileRecord>): void {
    const files = this.merger.merge(results, this.request);
    if (files.length > 0) this.completed(files);
    else this.failed(noFile(this.zxolValidation));
  }
}
