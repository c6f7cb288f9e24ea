import { addNewPassword, longPassword } from "store/account/common/fields";
import { AccountForm } from "store/account/edit/AccountForm";
import type { UpdatedPassword } from "store/api/account/AccountRequests";

export class EditPasswordForm extends AccountForm<UpdatedPassword> {
  constructor() {
    super({ heading: "Change Password" });
    const { builder } = this;
    builder
      .group("Confirm your existing password")
      .password("oldPassword", "Existing Password")
      .required("Please enter your existing password")
      .validate(longPassword)
      .autocomplete("current-password");
    addNewPassword(builder.group("Choose a new password"), "New Password", "Password");
  }
}
