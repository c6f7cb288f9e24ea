import { entity, Query } from "odata/Query";
import { RefreshEntitlements } from "store/api/account/AccountRequests";
import { TItem } from "store/api/item/TItem";
import { TMediaItem } from "store/api/playback/TMediaItem";
import { need } from "zinject/need";
import { AccountCommand } from "zxol/account/auth/AccountCommand";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { addTicket } from "zxol/util/addTicket";

/** Tells the service that a download is over, which counts it. */
export class MediaDownloadCompleteCommand extends AccountCommand {
  private readonly item = need(TItem);
  private readonly media = need(TMediaItem);
  private readonly profileModel = need(ProfileModel);
  private readonly refreshEntitlements = need(RefreshEntitlements);

  protected override execute2(): void {
    const query = Query.on(entity("Items", this.item.id)).about("DownloadCompleted");
    const { FileType } = this.media.native as { FileType: string };
    this.ask(addTicket(query, this.profileModel.ticket), "POST", { FileType });
  }

  protected override loadCompleted(): void {
    this.refreshEntitlements.dispatch().ignoreFailure();
    this.completed();
  }
}
