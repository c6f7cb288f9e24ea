import { AccountAction } from "store/api/account/AccountAction";
import { AccountModel } from "store/api/account/AccountModel";
import { GetAccountCredentials } from "store/api/account/AccountRequests";
import { TriggerAction } from "store/api/app/action/TriggerAction";
import type { Injects } from "zinject/Injects";
import { Command } from "zmvc/impl/Command";

/** Opens the prompt, which answers. One that is open already answers this request too. */
export class GetAccountCredentialsCommand extends Command {
  request!: GetAccountCredentials;
  triggerAction!: TriggerAction;
  accountModel!: AccountModel;

  static override inject(): Injects<GetAccountCredentialsCommand> {
    return { request: GetAccountCredentials, triggerAction: TriggerAction, accountModel: AccountModel };
  }

  override execute(): void {
    if (this.request.answers.size > 1) return;
    const { knownProfile } = this.accountModel;
    this.triggerAction.dispatch(
      knownProfile ? AccountAction.ShowProfileAuthentication : AccountAction.ShowAccountLogin(),
    );
  }
}
