import type { Outcome } from "app/mvc/ActionSequence";
import { TPaymentMethod } from "store/api/commerce/TPaymentMethod";
import { need } from "zinject/need";
import { OnceCommand } from "zxol/account/auth/OnceCommand";
import type { TokenModel } from "zxol/account/auth/TokenModel";
import { TokenScope } from "zxol/account/auth/TokenScope";

/** Base of the commands that change one of the account's cards. */
export abstract class SavedCardCommand extends OnceCommand {
  protected readonly paymentMethod = need(TPaymentMethod);

  protected override readonly scope = TokenScope.Commerce;

  protected override get tokenModel(): TokenModel {
    return this.accountModel;
  }

  protected override needToken(): Outcome | null {
    return this.authenticator.needAccountToken(this.scope);
  }
}
