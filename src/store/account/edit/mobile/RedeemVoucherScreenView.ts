import { FormMobileViewBase } from "store/account/edit/mobile/FormMobileViewBase";
import { RedeemVoucherForm, type RedeemVoucherFormData } from "store/purchase/form/RedeemVoucherForm";

export class RedeemVoucherScreenView extends FormMobileViewBase<RedeemVoucherFormData, RedeemVoucherForm> {
  constructor() {
    super(new RedeemVoucherForm({ heading: "Redeem Voucher", submit: "Redeem" }));
  }
}
