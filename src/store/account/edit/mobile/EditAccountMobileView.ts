import type { AccountFormData } from "store/account/edit/AccountFormData";
import { EditAccountForm } from "store/account/edit/EditAccountForm";
import { FormMobileViewBase } from "store/account/edit/mobile/FormMobileViewBase";

export class EditAccountMobileView extends FormMobileViewBase<AccountFormData> {
  constructor() {
    super(new EditAccountForm());
  }
}
