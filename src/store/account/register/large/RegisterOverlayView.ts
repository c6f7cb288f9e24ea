import { FormOverlayViewBase } from "store/account/common/large/FormOverlayViewBase";
import { RegisterForm } from "store/account/register/RegisterForm";
import type { StorefrontRegistrationFormData } from "store/account/register/StorefrontRegistrationFormData";

export class RegisterOverlayView extends FormOverlayViewBase<StorefrontRegistrationFormData> {
  constructor() {
    super(new RegisterForm(), "Create your account");
  }
}
