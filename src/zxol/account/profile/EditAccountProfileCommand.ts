import type { Outcome } from "app/mvc/ActionSequence";
import type { TokenModel } from "zxol/account/auth/TokenModel";
import { EditProfileCommand } from "zxol/account/profile/EditProfileCommand";

/** Changes a profile with the account's password in place of the PIN. Its fields are part of the account's form. */
export class EditAccountProfileCommand extends EditProfileCommand {
  protected override readonly properties = {
    FirstName: "profile.firstName",
    LastName: "profile.lastName",
    Email: "profile.email",
    Gender: "profile.gender",
    Birthday: "profile.birthday",
    SendMarketingMaterial: "profile.marketing",
  };

  protected override get tokenModel(): TokenModel {
    return this.accountModel;
  }

  protected override needToken(): Outcome | null {
    return this.authenticator.needAccountToken(this.scope);
  }

  protected override acquireToken(): Outcome | null {
    return this.needToken();
  }
}
