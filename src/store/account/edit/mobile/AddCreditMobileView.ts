import { AddCreditForm, type TWalletFormData } from "store/account/edit/billing/AddCreditForm";
import { FormMobileViewBase } from "store/account/edit/mobile/FormMobileViewBase";

export class AddCreditMobileView extends FormMobileViewBase<TWalletFormData, AddCreditForm> {
  constructor() {
    super(new AddCreditForm());
  }
}
