import { longPassword, validEmail } from "store/account/common/credentials";
import { AccountForm } from "store/account/edit/AccountForm";
import { forBuild } from "ztask/target/Param";

export interface NewPassword {
  username: string;
  password: string;
  password2: string;
}

/** Takes the new password of who has forgotten the old one. */
export class ResetPasswordForm extends AccountForm<NewPassword> {
  constructor() {
    super({ heading: forBuild({ phone: "Reset Account Password", tablet: "" }), submit: "Change Password" });
    this.builder
      .group("Confirm your email address")
      .text("username", "Email Address")
      .required("Please confirm your Email Address")
      .validate(validEmail)
      .autocomplete("email")
      .group("Choose a new password")
      .password("password", "New Password")
      .required("Please enter a new password")
      .validate(longPassword)
      .autocomplete("new-password")
      .password("password2", "Confirm New Password")
      .required("Please confirm your new password")
      .matches("password", "Your passwords do not match")
      .autocomplete("new-password")
      .endGroup();
  }
}
