import { AccountMobileViewBase } from "store/account/edit/mobile/AccountMobileViewBase";
import { OutcomePanel } from "store/account/register/OutcomePanel";

export class AccountConfirmationScreenView extends AccountMobileViewBase {
  readonly outcome = this.addComponent(new OutcomePanel());
}
