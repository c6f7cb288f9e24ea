import type { Answer } from "app/mvc/Answer";
import { ForwardCommand } from "app/mvc/ForwardCommand";
import { ProfileChanges } from "store/api/account/profile/ProfileRequests";
import type { TProfile } from "store/api/account/profile/TProfile";
import { need } from "zinject/need";
import { AccountModel } from "zxol/account/AccountModel";
import { EditAccountProfile, EditUserProfile } from "zxol/account/profile/ProfileRequests";

/** Changes the primary profile with the account's password, and any other with its PIN. */
export class EditProfileCommand extends ForwardCommand<TProfile> {
  protected readonly changes = need(ProfileChanges);
  protected readonly accountModel = need(AccountModel);
  protected readonly editUserProfile = need(EditUserProfile);
  protected readonly editAccountProfile = need(EditAccountProfile);

  protected override dispatchForwardSignal(): Answer<TProfile> {
    const primary = this.accountModel.storeAccountModel.isPrimaryProfileActive();
    return (primary ? this.editAccountProfile : this.editUserProfile).dispatch(this.changes);
  }
}
