import { entity, Query } from "odata/Query";
import { toDate } from "zcore/util/Dates";
import { need } from "zinject/need";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import type { ProfileModel } from "zxol/account/profile/ProfileModel";
import { ItemSessionModel, type ProfileSessionRecord } from "zxol/account/profile/ItemSessionModel";

const FIELDS = [
  "Birthday,IsActive,IsLockedOut,PaymentInstruments,Purchases",
  "Bookmarks/Id,Bookmarks/ItemId",
  "ResumePoints/ItemId,ResumePoints/Position,ResumePoints/Id,ResumePoints/ModifiedDate",
  "UserRatings/ItemId,UserRatings/Value",
].join();

export class GetUserProfileCommand extends ProfileCommand {
  private readonly itemSession = need(ItemSessionModel);

  static query({ profileId }: ProfileModel): Query {
    const profile = entity("UserProfiles", profileId ?? "");
    return Query.on(profile).expand("Bookmarks,ResumePoints,UserRatings").select(FIELDS);
  }

  protected override execute2(): void {
    this.ask(GetUserProfileCommand.query(this.profileModel));
  }

  protected override loadCompleted(record: ProfileSessionRecord & { Birthday?: string | null }): void {
    const { accountModel, profileModel, itemSession } = this;
    const profile = accountModel.profileWithId(profileModel.profileId);
    if (profile) profile.birthday = toDate(record.Birthday) ?? profile.birthday;
    itemSession.load(record);
    this.completed();
  }
}
