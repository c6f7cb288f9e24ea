import { FormMobileViewBase } from "store/account/edit/mobile/FormMobileViewBase";
import { WelcomeForm } from "store/account/edit/PinForms";
import type { UpdatedPin } from "store/api/account/profile/ProfileRequests";

export class WelcomeMobileView extends FormMobileViewBase<UpdatedPin> {
  constructor() {
    super(new WelcomeForm());
  }
}
