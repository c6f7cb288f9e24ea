import { AccountAction } from "store/api/account/AccountAction";
import { GetProfileCredentials } from "store/api/account/profile/ProfileRequests";
import { TProfile } from "store/api/account/profile/TProfile";
import { TriggerAction } from "store/api/app/action/TriggerAction";
import { need } from "zinject/need";
import { Command } from "zmvc/impl/Command";

/** Opens the prompt that answers the request. An open prompt answers it, too, unless the request is for a switch. */
export class GetProfileCredentialsCommand extends Command {
  protected readonly request = need(GetProfileCredentials);
  protected readonly triggerAction = need(TriggerAction);
  protected readonly switchingProfiles = need(Boolean);
  protected readonly profile = need(TProfile);

  override execute(): void {
    if (this.switchingProfiles) this.triggerAction.dispatch(AccountAction.ShowSwitchProfile(this.profile));
    else if (this.request.answers.size === 1) this.triggerAction.dispatch(AccountAction.ShowProfileLogin());
  }
}
