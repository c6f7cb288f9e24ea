import { AccountForm } from "store/account/edit/AccountForm";
import { forBuild } from "ztask/target/Param";
import { StringValidator } from "zui/validator/StringValidator";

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
      .validate(new StringValidator(/^\S+@\S+$/, "Please enter a valid email address"))
      .autocomplete("email")
      .group("Choose a new password")
      .password("password", "New Password")
      .required("Please enter a new password")
      .validate(new StringValidator(/^.{6,}$/, "Your password needs to be at least 6 characters long"))
      .autocomplete("new-password")
      .password("password2", "Confirm New Password")
      .required("Please confirm your new password")
      .matches("password", "Your passwords do not match")
      .autocomplete("new-password")
      .endGroup();
  }
}
