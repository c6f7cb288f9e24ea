import { FormMobileViewBase } from "store/account/edit/mobile/FormMobileViewBase";
import { AccountAction } from "store/api/account/AccountAction";
import { RedeemVoucherForm, type RedeemVoucherFormData } from "store/purchase/form/RedeemVoucherForm";

export class RedeemVoucherScreenView extends FormMobileViewBase<RedeemVoucherFormData, RedeemVoucherForm> {
  constructor() {
    const frame = { heading: "Redeem Voucher", submit: "Redeem", cancel: AccountAction.ShowProfiles };
    super(new RedeemVoucherForm(frame));
  }

  override transitionInCompleted(): void {
    super.transitionInCompleted();
    this.form.getInputWithPath("voucherCode")!.focus();
  }
}
