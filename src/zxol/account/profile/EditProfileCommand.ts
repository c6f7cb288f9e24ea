import type { Answer } from "app/mvc/Answer";
import { ForwardCommand } from "app/mvc/ForwardCommand";
import { ProfileChanges } from "store/api/account/profile/ProfileRequests";
import type { TProfile } from "store/api/account/profile/TProfile";
import type { Injects } from "zinject/Injects";
import { AccountModel } from "zxol/account/AccountModel";
import { EditAccountProfile, EditUserProfile } from "zxol/account/profile/ProfileRequests";

/** The primary profile goes with the account; the others are their own. */
export class EditProfileCommand extends ForwardCommand<TProfile> {
  changes!: ProfileChanges;
  accountModel!: AccountModel;
  editUserProfile!: EditUserProfile;
  editAccountProfile!: EditAccountProfile;

  static override inject(): Injects<EditProfileCommand> {
    return {
      changes: ProfileChanges,
      accountModel: AccountModel,
      editUserProfile: EditUserProfile,
      editAccountProfile: EditAccountProfile,
    };
  }

  protected override dispatchForwardSignal(): Answer<TProfile> {
    const primary = this.accountModel.storeAccountModel.isPrimaryProfileActive();
    return (primary ? this.editAccountProfile : this.editUserProfile).dispatch(this.changes);
  }
}
