import { AccountForm } from "store/account/edit/AccountForm";
import { CreditCardSelectInput } from "store/purchase/form/CreditCardSelectInput";
import type { PaymentOption, PaymentSelectionFormData } from "store/purchase/form/PaymentSelectionFormData";
import type { FormErrorView } from "store/view/input/FormErrorView";
import { set } from "zcore/set";

/** Lets the user choose how to pay. */
export class PaymentSelectionForm extends AccountForm<PaymentSelectionFormData> {
  /** Called when the user has chosen another method. */
  methodSelected: (() => void) | null = null;
  private readonly paymentSelect = set(new CreditCardSelectInput(this.theme), {
    path: "paymentMethod",
    placeholder: "Select payment method",
  });

  constructor(errors: FormErrorView) {
    super({}, errors);
    const { paymentSelect } = this;
    this.builder.add(paymentSelect);
    paymentSelect.data = null;
    paymentSelect.whenChanged(["data"], () => {
      const chosen = paymentSelect.data as PaymentOption | null;
      if (!this.data || chosen === this.data.paymentMethod) return;
      this.data.paymentMethod = chosen;
      this.methodSelected?.();
    });
  }

  protected override updateData(selection: PaymentSelectionFormData): void {
    this.paymentSelect.options = selection.paymentMethodOptions;
    super.updateData(selection);
  }
}
