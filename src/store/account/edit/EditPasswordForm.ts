import { AccountForm } from "store/account/edit/AccountForm";
import type { UpdatedPassword } from "store/api/account/AccountRequests";
import type { TextInput } from "zui/input/TextInput";
import { StringValidator } from "zui/validator/StringValidator";

export class EditPasswordForm extends AccountForm<UpdatedPassword> {
  constructor() {
    super({ heading: "Change Password" });
    const long = new StringValidator(/^.{6,}$/, "Your password needs to be at least 6 characters long");
    this.builder
      .group("Confirm your existing password")
      .password("oldPassword", "Existing Password")
      .required("Please enter your existing password")
      .validate(long)
      .group("Choose a new password")
      .password("password", "New Password")
      .required("Please enter a new password")
      .validate(long)
      .password("password2", "Confirm Password")
      .required("Please confirm your password")
      .matches("password", "Your passwords do not match");
    for (const input of this.inputs())
      (input as TextInput).autocomplete = input.path === "oldPassword" ? "current-password" : "new-password";
  }
}
