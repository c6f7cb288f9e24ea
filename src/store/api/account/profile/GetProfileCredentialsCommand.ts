import { AccountAction } from "store/api/account/AccountAction";
import { GetProfileCredentials } from "store/api/account/profile/ProfileRequests";
import { TProfile } from "store/api/account/profile/TProfile";
import { TriggerAction } from "store/api/app/action/TriggerAction";
import type { Injects } from "zinject/Injects";
import { Command } from "zmvc/impl/Command";

/** Opens the prompt, which answers. One that is open already answers this request too, unless it is for a switch. */
export class GetProfileCredentialsCommand extends Command {
  request!: GetProfileCredentials;
  triggerAction!: TriggerAction;
  switchingProfiles!: boolean;
  profile!: TProfile;

  static override inject(): Injects<GetProfileCredentialsCommand> {
    return {
      request: GetProfileCredentials,
      triggerAction: TriggerAction,
      switchingProfiles: Boolean,
      profile: TProfile,
    };
  }

  override execute(): void {
    if (this.switchingProfiles) this.triggerAction.dispatch(AccountAction.ShowSwitchProfile(this.profile));
    else if (this.request.answers.size === 1) this.triggerAction.dispatch(AccountAction.ShowProfileLogin());
  }
}
