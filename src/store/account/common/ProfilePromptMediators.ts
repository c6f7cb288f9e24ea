import { GetAccountCredentials } from "store/api/account/AccountRequests";
import { Credentials } from "store/api/account/Credentials";
import { GetProfileCredentials } from "store/api/account/profile/ProfileRequests";
import type { ProfilePromptView } from "store/account/common/large/ProfilePromptView";
import { PromptMediatorBase } from "store/account/common/PromptMediatorBase";
import { need } from "zinject/need";

abstract class ProfilePromptMediator extends PromptMediatorBase<ProfilePromptView> {
  override onRegister(): void {
    this.view.profile = this.accountModel.knownProfile;
    super.onRegister();
  }

  protected override credentialsFrom({ password, pin }: Record<string, unknown>): Credentials {
    const profile = this.accountModel.activeProfile;
    const credentials = new Credentials(profile?.email ?? "", String(password ?? pin));
    credentials.data = profile;
    return credentials;
  }
}

export class AccountPasswordAlertViewMediator extends ProfilePromptMediator {
  protected override readonly request = need(GetAccountCredentials);
}

export class ProfilePinAlertViewMediator extends ProfilePromptMediator {
  protected override readonly request = need(GetProfileCredentials);
}
