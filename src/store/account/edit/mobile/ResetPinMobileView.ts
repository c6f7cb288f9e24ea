import { FormMobileViewBase } from "store/account/edit/mobile/FormMobileViewBase";
import { ResetPinForm } from "store/account/edit/PinForms";
import type { NewPin } from "store/api/account/profile/ProfileRequests";

export class ResetPinMobileView extends FormMobileViewBase<NewPin> {
  constructor() {
    super(new ResetPinForm());
  }
}
