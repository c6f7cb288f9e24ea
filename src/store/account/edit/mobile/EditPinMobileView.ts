import { FormMobileViewBase } from "store/account/edit/mobile/FormMobileViewBase";
import { EditPinForm } from "store/account/edit/PinForms";
import type { UpdatedPin } from "store/api/account/profile/ProfileRequests";

export class EditPinMobileView extends FormMobileViewBase<UpdatedPin> {
  constructor() {
    super(new EditPinForm());
  }
}
