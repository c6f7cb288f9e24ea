import { panelOf } from "store/account/common/large/FormOverlayViewBase";
import { RegisterForm } from "store/account/register/RegisterForm";
import { ResetPasswordForm } from "store/account/register/ResetPasswordForm";

export class PasswordResetConfirmationOverlayView extends panelOf(
  () => new ResetPasswordForm(),
  () => "Reset Account Password",
) {}
export class RegisterOverlayView extends panelOf(
  () => new RegisterForm(),
  () => "Create your account",
) {}
