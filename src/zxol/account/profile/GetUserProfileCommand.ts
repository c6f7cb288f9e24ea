import { entity, Query } from "odata/Query";
import { toDate } from "zcore/util/Dates";
import type { Injects } from "zinject/Injects";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";
import { ItemSessionModel, type ProfileSessionRecord } from "zxol/account/profile/ItemSessionModel";

const FIELDS = [
  "Birthday,IsActive,IsLockedOut,PaymentInstruments,Purchases",
  "Bookmarks/Id,Bookmarks/ItemId",
  "ResumePoints/ItemId,ResumePoints/Position,ResumePoints/Id,ResumePoints/ModifiedDate",
  "UserRatings/ItemId,UserRatings/Value",
].join();

export class GetUserProfileCommand extends ProfileCommand {
  itemSession!: ItemSessionModel;

  protected readonly scope = TokenScope.Catalog;

  static override inject(): Injects<GetUserProfileCommand> {
    return { itemSession: ItemSessionModel };
  }

  protected override execute2(): void {
    const profile = entity("UserProfiles", this.profileModel.profileId ?? "");
    this.ask(Query.on(profile).expand("Bookmarks,ResumePoints,UserRatings").select(FIELDS));
  }

  protected override loadCompleted(record: ProfileSessionRecord & { Birthday?: string | null }): void {
    const { accountModel, profileModel, itemSession } = this;
    const profile = accountModel.profileWithId(profileModel.profileId);
    if (profile) profile.birthday = toDate(record.Birthday) ?? profile.birthday;
    itemSession.load(record);
    this.completed();
  }
}
