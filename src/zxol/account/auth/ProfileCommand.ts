import type { Outcome } from "app/mvc/ActionSequence";
import { need } from "zinject/need";
import { AuthCommandBase } from "zxol/account/auth/AuthCommandBase";
import type { TokenModel } from "zxol/account/auth/TokenModel";
import { ProfileModel } from "zxol/account/profile/ProfileModel";

/** Base of the commands that ask on behalf of the active profile. */
export abstract class ProfileCommand<R = void> extends AuthCommandBase<R> {
  protected readonly profileModel = need(ProfileModel);

  protected get tokenModel(): TokenModel {
    return this.profileModel;
  }

  protected needToken(): Outcome | null {
    return this.authenticator.needProfileToken(this.scope);
  }
}
