import { addEmail, addNewPassword } from "store/account/common/fields";
import { AccountForm } from "store/account/edit/AccountForm";
import { forBuild } from "ztask/target/Param";

export interface NewPassword {
  username: string;
  password: string;
  password2: string;
}

/** Takes a new password in place of a forgotten one. */
export class ResetPasswordForm extends AccountForm<NewPassword> {
  constructor() {
    super({ heading: forBuild({ phone: "Reset Account Password", tablet: "" }), submit: "Change Password" });
    const { builder } = this;
    const address = builder.group("Confirm your email address");
    addEmail(address, "username", "Email Address", "Please confirm your Email Address");
    addNewPassword(builder.group("Choose a new password"));
  }
}
