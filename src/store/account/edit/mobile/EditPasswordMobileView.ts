import type { UpdatedPassword } from "store/api/account/AccountRequests";
import { EditPasswordForm } from "store/account/edit/EditPasswordForm";
import { FormMobileViewBase } from "store/account/edit/mobile/FormMobileViewBase";

export class EditPasswordMobileView extends FormMobileViewBase<UpdatedPassword> {
  constructor() {
    super(new EditPasswordForm());
  }
}
