import { longPassword } from "store/account/common/credentials";
import { AccountForm } from "store/account/edit/AccountForm";
import type { UpdatedPassword } from "store/api/account/AccountRequests";

export class EditPasswordForm extends AccountForm<UpdatedPassword> {
  constructor() {
    super({ heading: "Change Password" });
    this.builder
      .group("Confirm your existing password")
      .password("oldPassword", "Existing Password")
      .required("Please enter your existing password")
      .validate(longPassword)
      .autocomplete("current-password")
      .group("Choose a new password")
      .password("password", "New Password")
      .required("Please enter a new password")
      .validate(longPassword)
      .autocomplete("new-password")
      .password("password2", "Confirm Password")
      .required("Please confirm your password")
      .matches("password", "Your passwords do not match")
      .autocomplete("new-password");
  }
}
