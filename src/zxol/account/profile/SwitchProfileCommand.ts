import type { Outcome } from "app/mvc/ActionSequence";
import { TProfile } from "store/api/account/profile/TProfile";
import type { Injects } from "zinject/Injects";
import { ProfileLoginCommand } from "zxol/account/profile/ProfileLoginCommand";

/** Activates the profile that the user chooses in the prompt. */
export class SwitchProfileCommand extends ProfileLoginCommand {
  targetProfile!: TProfile;

  static override inject(): Injects<SwitchProfileCommand> {
    return { targetProfile: TProfile };
  }

  /** After the switch, "Retry" is about the marks that could not be loaded. */
  protected override acquireToken(): Outcome | null {
    return this.activated ? this.needToken() : this.authenticator.askProfile(this.scope, this.targetProfile);
  }
}
