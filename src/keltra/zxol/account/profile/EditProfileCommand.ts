import type { Answer } from "app/mvc/Answer";
import type { TProfile } from "store/api/account/profile/TProfile";
import { EditProfileCommand as StoreEditProfileCommand } from "zxol/account/profile/EditProfileCommand";

/** Changes every profile with its PIN, even the primary one. */
export class EditProfileCommand extends StoreEditProfileCommand {
  protected override dispatchForwardSignal(): Answer<TProfile> {
    return this.editUserProfile.dispatch(this.changes);
  }
}
