import type { Outcome } from "app/mvc/ActionSequence";
import { UpdatedPin } from "store/api/account/profile/ProfileRequests";
import { need } from "zinject/need";
import { ResetPinCommand } from "zxol/account/profile/ResetPinCommand";

/** Sets a PIN for somebody who knows the old one. A profile's first PIN has none before it. */
export class ChangePinCommand extends ResetPinCommand {
  protected override readonly newPin = need(UpdatedPin);

  protected override needToken(): Outcome | null {
    if (this.mayBeDone("ChangePinCode", this.payload)) return null;
    return this.authenticator.tryPin(this.scope, this.profile, this.newPin.oldPin);
  }
}
