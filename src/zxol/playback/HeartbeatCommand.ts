import type { ServiceError } from "app/mvc/ServiceError";
import { entity, Query } from "odata/Query";
import { RefreshEntitlements } from "store/api/account/AccountRequests";
import { HeartbeatRequest } from "store/api/playback/PlaybackRequests";
import { need } from "zinject/need";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import { AuthorizePlayback } from "zxol/playback/AuthorizePlaybackCommand";
import { PlaybackSession } from "zxol/playback/PlaybackSession";
import { addDevice } from "zxol/util/addTicket";

const RIGHTS_EXPIRED = "8007";
const SESSION_EXPIRED = "8008";

/** Keeps the playback session open. An expired session is opened anew, under the same rights. */
export class HeartbeatCommand extends ProfileCommand {
  private readonly request = need(HeartbeatRequest);
  private readonly session = need(PlaybackSession);
  private readonly authorizePlayback = need(AuthorizePlayback);
  private readonly refreshEntitlements = need(RefreshEntitlements);

  override execute(): void {
    if (this.session.active) super.execute();
    else this.completed();
  }

  protected override execute2(): void {
    const { item, position } = this.request;
    const query = Query.on(entity("Items", item.id)).about("HeartbeatFunction");
    this.ask(addDevice(query, this.profileModel.ticket), "POST", this.session.createHeartbeat(position));
  }

  protected override loadCompleted({ SystemCheck }: { readonly SystemCheck: string }): void {
    this.session.update(SystemCheck);
    this.completed();
  }

  protected override failed(error: ServiceError): void {
    const { session, request } = this;
    const { offerRights } = session;
    session.end();
    if (error.statusCode === 403 && error.code === SESSION_EXPIRED && offerRights) {
      const answer = this.authorizePlayback.dispatch(request.item, offerRights);
      answer.completed.addOnce(() => this.completed());
      answer.failed.addOnce((reason) => super.failed(reason));
      answer.cancelled.addOnce(() => this.cancel());
      return;
    }
    if (error.statusCode === 403 && error.code === RIGHTS_EXPIRED)
      this.refreshEntitlements.dispatch().ignoreFailure();
    super.failed(error);
  }
}
