import { FormMobileViewBase } from "store/account/edit/mobile/FormMobileViewBase";
import { type NewPassword, ResetPasswordForm } from "store/account/register/ResetPasswordForm";

export class PasswordResetConfirmationScreenView extends FormMobileViewBase<NewPassword> {
  constructor() {
    super(new ResetPasswordForm());
  }
}
