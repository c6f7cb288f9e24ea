import { Query } from "odata/Query";
import { ProfileChanges } from "store/api/account/profile/ProfileRequests";
import { TProfile } from "store/api/account/profile/TProfile";
import { need } from "zinject/need";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";
import { type ProfileRecord, SyncProfile } from "zxol/account/profile/SyncProfile";
import { birthdayModifier } from "zxol/common/birthdayModifier";

export class CreateUserProfileCommand extends ProfileCommand<TProfile> {
  private readonly fields = need(ProfileChanges);

  protected override readonly scope = TokenScope.Settings;
  protected override readonly properties = SyncProfile.properties;
  protected override readonly propertyModifiers = [birthdayModifier];

  protected override execute2(): void {
    const unlimited: ProfileChanges = { maxClassification: null, minGuardedClassification: null };
    const everything = Object.assign(unlimited, this.fields);
    const said = Object.entries(SyncProfile.write(everything)).filter(([, value]) => value !== "");
    this.ask(Query.on("CreateUserProfile").once(), "POST", Object.fromEntries(said));
  }

  protected override loadCompleted(record: ProfileRecord): void {
    const profile = SyncProfile.read(record, new TProfile(record, record.Id));
    this.accountModel.addProfile(profile);
    this.accountModel.profileChanged(profile);
    this.completed(profile);
  }
}
