import { VantoriAction } from "keltra/app/action/VantoriAction";
import { GetProfileCredentialsCommand as StoreGetProfileCredentialsCommand } from "store/api/account/profile/GetProfileCredentialsCommand";
import { need } from "zinject/need";
import { AccountModel } from "zxol/account/AccountModel";

/** Sends a user without a PIN to choose one, and cancels the request that needed it. */
export class GetProfileCredentialsCommand extends StoreGetProfileCredentialsCommand {
  private readonly accountModel = need(AccountModel);

  override execute(): void {
    if (this.switchingProfiles || this.accountModel.currentProfile?.hasPin !== false) super.execute();
    else {
      this.triggerAction.dispatch(VantoriAction.ShowWelcomeScreen);
      this.request.answering?.cancel();
    }
  }
}
