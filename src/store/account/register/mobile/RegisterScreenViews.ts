import { screenOf } from "store/account/edit/mobile/FormMobileViewBase";
import { RegisterForm } from "store/account/register/RegisterForm";
import { ResetPasswordForm } from "store/account/register/ResetPasswordForm";

export class PasswordResetConfirmationScreenView extends screenOf(() => new ResetPasswordForm()) {}
export class RegisterScreenView extends screenOf(() => new RegisterForm()) {}
