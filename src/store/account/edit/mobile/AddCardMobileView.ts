import { FormMobileViewBase } from "store/account/edit/mobile/FormMobileViewBase";
import { AddCreditCardForm } from "store/purchase/form/AddCreditCardForm";
import type { AddCreditCardFormData } from "store/purchase/form/AddCreditCardFormData";

export class AddCardMobileView extends FormMobileViewBase<AddCreditCardFormData, AddCreditCardForm> {
  constructor() {
    super(new AddCreditCardForm({ heading: "New Credit Card Details" }));
  }
}
