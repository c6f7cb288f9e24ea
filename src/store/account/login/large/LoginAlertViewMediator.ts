import { GetAccountCredentials } from "store/api/account/AccountRequests";
import { Credentials } from "store/api/account/Credentials";
import { PromptMediatorBase } from "store/account/common/PromptMediatorBase";
import type { LoginAlertView } from "store/account/login/large/LoginAlertView";
import { need } from "zinject/need";

export class LoginAlertViewMediator extends PromptMediatorBase<LoginAlertView> {
  protected override readonly request = need(GetAccountCredentials);

  protected override credentialsFrom({
    username,
    password,
    autoLogin,
  }: Record<string, unknown>): Credentials {
    return new Credentials(String(username), String(password), autoLogin === true);
  }
}
