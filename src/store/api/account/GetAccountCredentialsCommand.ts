import { AccountAction } from "store/api/account/AccountAction";
import { AccountModel } from "store/api/account/AccountModel";
import { GetAccountCredentials } from "store/api/account/AccountRequests";
import { TriggerAction } from "store/api/app/action/TriggerAction";
import { need } from "zinject/need";
import { Command } from "zmvc/impl/Command";

/** Opens the prompt that answers the request. A prompt that is already open answers it, too. */
export class GetAccountCredentialsCommand extends Command {
  private readonly request = need(GetAccountCredentials);
  private readonly triggerAction = need(TriggerAction);
  private readonly accountModel = need(AccountModel);

  override execute(): void {
    if (this.request.answers.size > 1) return;
    const { knownProfile } = this.accountModel;
    this.triggerAction.dispatch(
      knownProfile ? AccountAction.ShowProfileAuthentication : AccountAction.ShowAccountLogin(),
    );
  }
}
