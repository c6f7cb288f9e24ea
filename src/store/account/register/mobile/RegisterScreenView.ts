import { FormMobileViewBase } from "store/account/edit/mobile/FormMobileViewBase";
import { RegisterForm } from "store/account/register/RegisterForm";
import type { StorefrontRegistrationFormData } from "store/account/register/StorefrontRegistrationFormData";

export class RegisterScreenView extends FormMobileViewBase<StorefrontRegistrationFormData> {
  constructor() {
    super(new RegisterForm());
  }
}
