import { FormMediatorBase } from "store/account/edit/FormMediatorBase";
import { confirmYourself } from "store/account/register/confirmYourself";
import { StorefrontRegistrationFormData } from "store/account/register/StorefrontRegistrationFormData";
import { AccountAction } from "store/api/account/AccountAction";
import { Register } from "store/api/account/AccountRequests";
import { NavigationAction } from "store/api/app/NavigationAction";
import { need } from "zinject/need";
import { forBuild } from "ztask/target/Param";

export class RegisterMediator extends FormMediatorBase<StorefrontRegistrationFormData> {
  protected override readonly request = need(Register);
  protected override readonly requiresUser = false;

  protected override createRecord(): StorefrontRegistrationFormData {
    return new StorefrontRegistrationFormData();
  }

  protected override submit(record: StorefrontRegistrationFormData): void {
    const { heading, text } = confirmYourself;
    const answer = this.request.dispatch(record.registration);
    const form = this.follow(answer, () => {
      this.startOver();
      forBuild({
        phone: () => this.askUser.tell(heading, text, () => this.trigger(NavigationAction.Home)),
        tablet: () => this.trigger(AccountAction.ShowRegistrationPending),
      })();
    });
    this.tellIfGone(answer, form, heading, text);
  }
}
