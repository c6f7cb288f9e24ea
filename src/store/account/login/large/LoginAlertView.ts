import { LocaleStrings } from "store/api/util/LocaleStrings";
import { addEmail } from "store/account/common/fields";
import { FormAlertViewBase } from "store/account/common/large/FormAlertViewBase";

/** Asks who the user is. */
export class LoginAlertView extends FormAlertViewBase {
  constructor() {
    super("Please Sign In");
    addEmail(this.builder, "username", "Email")
      .password("password", "Password")
      .required("Please enter a password")
      .autocomplete("current-password")
      .checkbox("autoLogin", LocaleStrings.get("login-alert-view-remember-me"));
    this.addSubmitButton(LocaleStrings.get("login-alert-view-login-button"));
  }
}
