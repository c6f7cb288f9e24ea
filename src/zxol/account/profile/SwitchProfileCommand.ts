import type { Outcome } from "app/mvc/ActionSequence";
import { TProfile } from "store/api/account/profile/TProfile";
import { need } from "zinject/need";
import { ProfileLoginCommand } from "zxol/account/profile/ProfileLoginCommand";

/** Activates the profile that the user chooses in the prompt. */
export class SwitchProfileCommand extends ProfileLoginCommand {
  private readonly targetProfile = need(TProfile);

  protected override acquireToken(): Outcome | null {
    return this.authenticator.askProfile(this.scope, this.targetProfile);
  }
}
