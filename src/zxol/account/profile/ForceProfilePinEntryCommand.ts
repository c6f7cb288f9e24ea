import type { Outcome } from "app/mvc/ActionSequence";
import { ProfileCommand } from "zxol/account/auth/ProfileCommand";

export class ForceProfilePinEntryCommand extends ProfileCommand {
  protected override acquireToken(): Outcome | null {
    return this.authenticator.askPin(this.scope);
  }

  protected override execute2(): void {
    this.completed();
  }
}
