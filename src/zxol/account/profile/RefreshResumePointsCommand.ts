import { ResponderSignal0 } from "app/mvc/ResponderSignal";
import { entity, Query } from "odata/Query";
import { need } from "zinject/need";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import type { ProfileModel } from "zxol/account/profile/ProfileModel";
import { ItemSessionModel, type ProfileSessionRecord } from "zxol/account/profile/ItemSessionModel";

/** Takes over the resume points that other devices have set. */
export class RefreshResumePoints extends ResponderSignal0<void> {}

export class RefreshResumePointsCommand extends ProfileCommand {
  private readonly itemSession = need(ItemSessionModel);

  static query({ profileId }: ProfileModel): Query {
    const profile = entity("UserProfiles", profileId ?? "");
    const fields = ["ItemId", "Position", "Id", "ModifiedDate"].map((name) => `ResumePoints.${name}`);
    return Query.on(profile).expand("ResumePoints").select(fields.join());
  }

  protected override execute2(): void {
    this.ask(RefreshResumePointsCommand.query(this.profileModel));
  }

  protected override loadCompleted({ ResumePoints }: ProfileSessionRecord): void {
    this.itemSession.loadResumePoints(ResumePoints);
    this.completed();
  }
}
