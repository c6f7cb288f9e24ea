import type { ActionSequence } from "app/mvc/ActionSequence";
import type { ServiceError } from "app/mvc/ServiceError";
import type { Results } from "odata/JsonTranscoder";
import { RefreshEntitlements } from "store/api/account/AccountRequests";
import { ResolveMediaRequest } from "store/api/playback/PlaybackRequests";
import type { TMediaItem } from "store/api/playback/TMediaItem";
import { need } from "zinject/need";
import { AccountCommand } from "zxol/account/auth/AccountCommand";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { type FileRecord, MediaItemMerger } from "zxol/playback/MediaItemMerger";
import { VerifyPlaybackRules } from "zxol/playback/PlaybackFileRequests";
import { noFile, playbackFilesQuery, wantedFile } from "zxol/playback/playbackFiles";

/** The service's codes where the user has no rights, or has used them up: the plays, the downloads or the time. */
const NO_RIGHTS = ["3001", "3004", "3005", "8007"];

export class LoadPrivatePlaybackFilesCommand extends AccountCommand<TMediaItem[]> {
  protected readonly request = need(ResolveMediaRequest);
  protected readonly verifyPlaybackRules = need(VerifyPlaybackRules);
  private readonly profileModel = need(ProfileModel);
  private readonly merger = need(MediaItemMerger);
  private readonly refreshEntitlements = need(RefreshEntitlements);

  protected override addCustomSteps(sequence: ActionSequence): void {
    super.addCustomSteps(sequence);
    sequence.add("Verify playback rules", () => this.verifyPlaybackRules.dispatch(this.request.item));
  }

  /** Loads the rights anew where the service knows of none any more, so that the title can be rented again. */
  protected override failed(error: ServiceError): void {
    if (error.statusCode === 403 && NO_RIGHTS.includes(error.code))
      this.refreshEntitlements.dispatch().ignoreFailure();
    super.failed(error);
  }

  protected override execute2(): void {
    const { request, profileModel } = this;
    const wanted = wantedFile(request);
    if (wanted) this.ask(playbackFilesQuery(request, profileModel.ticket), "POST", wanted);
    else this.failed(noFile(this.zxolValidation));
  }

  protected override loadCompleted({ results }: Results<FileRecord>): void {
    const token = this.tokenModel.tokenWithScope(this.scope)?.id;
    const files = this.merger.merge(results, this.request, token);
    if (files.length > 0) this.completed(files);
    else this.failed(noFile(this.zxolValidation));
  }
}
