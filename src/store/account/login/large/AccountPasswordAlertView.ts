import { ProfilePromptView } from "store/account/common/large/ProfilePromptView";

/** Asks for the account's password once more. */
export class AccountPasswordAlertView extends ProfilePromptView {
  constructor() {
    super("Password Required");
    this.builder.password("password", "Password").required("Please enter your password");
    this.addButtons();
  }
}
