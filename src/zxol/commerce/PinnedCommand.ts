import type { Outcome } from "app/mvc/ActionSequence";
import { GetProfileCredentials } from "store/api/account/profile/ProfileRequests";
import { need } from "zinject/need";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";

/**
 * Base of the commands that spend money, or make that possible, once the user has given the PIN. Who closes the prompt
 * while that is still looked at wants nothing of it any more, though the PIN may be right.
 */
export abstract class PinnedCommand<R = void> extends ProfileCommand<R> {
  private readonly prompt = need(GetProfileCredentials);

  protected override readonly scope = TokenScope.Commerce;

  protected override needToken(): Outcome | null {
    const token = super.needToken();
    if (!token) return null;
    const closed = this.prompt.cancelled.add(() => {
      if (this.loader === null && !this.profileModel.hasTokenWithScope(this.scope)) this.cancel();
    });
    this.answer?.finally(() => closed.remove());
    return token;
  }
}
