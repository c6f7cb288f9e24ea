import type { Answer } from "app/mvc/Answer";
import { Query } from "odata/Query";
import { ProfileChanges } from "store/api/account/profile/ProfileRequests";
import { TProfile } from "store/api/account/profile/TProfile";
import { need } from "zinject/need";
import { OnceCommand } from "zxol/account/auth/OnceCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";
import { LoadProfileRecords } from "zxol/account/profile/ProfileRequests";
import { type ProfileRecord, SyncProfile } from "zxol/account/profile/SyncProfile";
import { birthdayModifier } from "zxol/common/birthdayModifier";

export class CreateUserProfileCommand extends OnceCommand<TProfile> {
  private readonly fields = need(ProfileChanges);
  private readonly loadProfileRecords = need(LoadProfileRecords);

  protected override readonly scope = TokenScope.Settings;
  protected override readonly properties = SyncProfile.properties;
  protected override readonly propertyModifiers = [birthdayModifier];

  protected override execute2(): void {
    const unlimited: ProfileChanges = { maxClassification: null, minGuardedClassification: null };
    const everything = Object.assign(unlimited, this.fields);
    const said = Object.entries(SyncProfile.write(everything)).filter(([, value]) => value !== "");
    this.ask(Query.on("CreateUserProfile").once(), "POST", Object.fromEntries(said));
  }

  protected reload(): Answer {
    return this.loadProfileRecords.dispatch();
  }

  /** A profile that isn't known yet and has the name is the new one. */
  protected completeIfDone(records: readonly ProfileRecord[]): boolean {
    const { accountModel, fields } = this;
    const record = records.find(
      ({ Id, FirstName }) => !accountModel.profileWithId(Id) && FirstName === fields.firstName,
    );
    if (record) this.read(record);
    return record !== undefined;
  }

  protected read(record: ProfileRecord): void {
    if (!record.Id) throw new Error("The answer names no profile.");
    const profile = SyncProfile.read(record, new TProfile(record, record.Id));
    this.accountModel.addProfile(profile);
    this.accountModel.profileChanged(profile);
    this.completed(profile);
  }
}
