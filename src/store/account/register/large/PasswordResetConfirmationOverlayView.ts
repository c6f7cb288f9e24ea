import { FormOverlayViewBase } from "store/account/common/large/FormOverlayViewBase";
import { type NewPassword, ResetPasswordForm } from "store/account/register/ResetPasswordForm";

export class PasswordResetConfirmationOverlayView extends FormOverlayViewBase<NewPassword> {
  constructor() {
    super(new ResetPasswordForm(), "Reset Account Password");
  }
}
