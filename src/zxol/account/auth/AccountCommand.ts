import type { Outcome } from "app/mvc/ActionSequence";
import { AuthCommandBase } from "zxol/account/auth/AuthCommandBase";
import type { TokenModel } from "zxol/account/auth/TokenModel";

/** Base of the commands that ask on behalf of the account. */
export abstract class AccountCommand<R = void> extends AuthCommandBase<R> {
  protected get tokenModel(): TokenModel {
    return this.accountModel;
  }

  protected needToken(): Outcome | null {
    return this.authenticator.needAccountToken(this.scope);
  }
}
