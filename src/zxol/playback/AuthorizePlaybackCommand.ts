import type { Answer } from "app/mvc/Answer";
import type { ActionSequence } from "app/mvc/ActionSequence";
import { ResponderSignal2 } from "app/mvc/ResponderSignal";
import { entity, Query } from "odata/Query";
import { RefreshEntitlements } from "store/api/account/AccountRequests";
import { TEntitlement } from "store/api/account/TEntitlement";
import { LoadDeviceInfo } from "store/api/device/DeviceRequests";
import { OfferOwnership, TOfferRights } from "store/api/item/offer/TOfferRights";
import { TItem } from "store/api/item/TItem";
import { need } from "zinject/need";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import { RefreshResumePoints } from "zxol/account/profile/RefreshResumePointsCommand";
import { DeviceModel } from "zxol/device/DeviceModel";
import { PlaybackSession } from "zxol/playback/PlaybackSession";
import { addDevice } from "zxol/util/addTicket";

/** Opens a playback session with the service, which counts what is played at the same time. */
export class AuthorizePlayback extends ResponderSignal2<TItem, TOfferRights, PlaybackSession> {
  constructor() {
    super(TItem, TOfferRights);
  }
}

export class AuthorizePlaybackCommand extends ProfileCommand<PlaybackSession> {
  private readonly item = need(TItem);
  private readonly rights = need(TOfferRights);
  private readonly session = need(PlaybackSession);
  private readonly deviceModel = need(DeviceModel);
  private readonly loadDeviceInfo = need(LoadDeviceInfo);
  private readonly refreshEntitlements = need(RefreshEntitlements);
  private readonly refreshResumePoints = need(RefreshResumePoints);

  private deviceId: string | null = null;
  private resumePoints: Answer | null = null;

  override execute(): void {
    this.session.end();
    super.execute();
  }

  protected override addCustomSteps(sequence: ActionSequence): void {
    super.addCustomSteps(sequence);
    this.deviceId = this.deviceModel.currentDevice?.id ?? null;
    if (this.deviceId === null)
      sequence.add("Loading Device Info", () => this.loadDeviceInfo.dispatch(), {
        completed: ({ id }) => (this.deviceId = id),
      });
  }

  protected override execute2(): void {
    const query = Query.on(entity("Items", this.item.id)).about("AuthorizePlayback");
    const { FileType } = this.rights.native as { FileType: string };
    this.ask(addDevice(query, this.profileModel.ticket), "POST", { FileType, DeviceId: this.deviceId });
  }

  protected override loadCompleted(opened: { readonly Id: string; readonly SystemCheck: string }): void {
    const { session, rights, profileModel } = this;
    const isNewRental = rights instanceof TEntitlement && !rights.activationDate;
    // The first play starts the rental's hours.
    if (isNewRental && rights.ownership === OfferOwnership.Rent)
      this.refreshEntitlements.dispatch().ignoreFailure();
    session.start(opened.Id, opened.SystemCheck, rights, profileModel.ticket.deviceId);
    this.resumePoints = this.refreshResumePoints.dispatch();
    this.resumePoints.finally(() => this.completed(session));
  }

  protected override stop(): void {
    this.resumePoints?.cancel();
    super.stop();
  }
}
