import { entity, Query } from "odata/Query";
import { toDate } from "zcore/util/Dates";
import type { ProfileSessionRecord } from "zxol/account/profile/ItemSessionModel";
import { LoadMarksCommand } from "zxol/account/profile/LoadMarksCommand";
import type { ProfileModel } from "zxol/account/profile/ProfileModel";

const FIELDS = [
  "Birthday,IsActive,IsLockedOut,PaymentInstruments,Purchases",
  "Bookmarks/Id,Bookmarks/ItemId",
  "ResumePoints/ItemId,ResumePoints/Position,ResumePoints/Id,ResumePoints/ModifiedDate",
  "UserRatings/ItemId,UserRatings/Value",
].join();

interface Profile extends ProfileSessionRecord {
  readonly Birthday?: string | null;
}

export class GetUserProfileCommand extends LoadMarksCommand<Profile> {
  static query({ profileId }: ProfileModel): Query {
    const profile = entity("UserProfiles", profileId ?? "");
    return Query.on(profile).expand("Bookmarks,ResumePoints,UserRatings").select(FIELDS);
  }

  protected override query(): Query {
    return GetUserProfileCommand.query(this.profileModel);
  }

  protected override take(record: Profile): void {
    const { accountModel, profileModel, itemSession } = this;
    const profile = accountModel.profileWithId(profileModel.profileId);
    if (profile) profile.birthday = toDate(record.Birthday) ?? profile.birthday;
    itemSession.load(record);
  }
}
