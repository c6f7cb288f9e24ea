import type { Outcome } from "app/mvc/ActionSequence";
import { ServiceError } from "app/mvc/ServiceError";
import { entity, Query } from "odata/Query";
import { ProfileChanges } from "store/api/account/profile/ProfileRequests";
import type { TProfile } from "store/api/account/profile/TProfile";
import { need } from "zinject/need";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";
import { SyncProfile } from "zxol/account/profile/SyncProfile";
import { birthdayModifier } from "zxol/common/birthdayModifier";

/** Changes a profile, and asks for the PIN each time: a child with the device in hand must not lift its own limit. */
export class EditProfileCommand extends ProfileCommand<TProfile> {
  protected readonly changes = need(ProfileChanges);

  protected override readonly scope = TokenScope.Settings;
  protected override readonly properties: Readonly<Record<string, string>> = SyncProfile.properties;
  protected override readonly propertyModifiers = [birthdayModifier];

  protected override acquireToken(): Outcome | null {
    return this.accountModel.active ? this.authenticator.askPin(this.scope) : this.needToken();
  }

  protected override execute2(): void {
    const { changes } = this;
    if (!this.profile)
      this.failed(new ServiceError(ServiceError.PROCESSING, "The account has no such profile."));
    else this.ask(Query.on(entity("UserProfiles", this.profile.id)), "MERGE", SyncProfile.write(changes));
  }

  protected override loadCompleted(): void {
    const profile = SyncProfile.apply(this.changes, this.profile!);
    this.accountModel.profileChanged(profile);
    this.completed(profile);
  }

  private get profile(): TProfile | null {
    return this.accountModel.profileWithId(this.changes.id ?? null);
  }
}
