import { ServiceError } from "app/mvc/ServiceError";
import { entity, Query } from "odata/Query";
import type { TProfile } from "store/api/account/profile/TProfile";
import { need } from "zinject/need";
import { AccountCommand } from "zxol/account/auth/AccountCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";

export class DeleteUserProfileCommand extends AccountCommand<TProfile> {
  private readonly profileId = need(String);

  protected override readonly scope = TokenScope.Settings;

  protected override execute2(): void {
    const { profileId, profile } = this;
    const refusal = profile
      ? this.accountModel.storeAccountModel.whyNotRemovable(profile)
      : "The account has no such profile.";
    if (refusal) this.failed(new ServiceError(ServiceError.PROCESSING, refusal));
    else this.ask(Query.on(entity("UserProfiles", profileId)), "MERGE", { Id: profileId, IsActive: false });
  }

  protected override loadCompleted(): void {
    const profile = this.profile!;
    this.accountModel.removeProfile(profile);
    this.completed(profile);
  }

  private get profile(): TProfile | null {
    return this.accountModel.profileWithId(this.profileId);
  }
}
