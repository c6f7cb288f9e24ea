import type { Outcome } from "app/mvc/ActionSequence";
import { AccountCommand } from "zxol/account/auth/AccountCommand";
import { TokenScope } from "zxol/account/auth/TokenScope";

/** Answers once the user has typed the right password. */
export class ConfirmPasswordCommand extends AccountCommand {
  protected override readonly scope = TokenScope.Settings;

  protected override acquireToken(): Outcome {
    return this.authenticator.askPassword(this.scope);
  }

  protected override execute2(): void {
    this.completed();
  }
}
