import { AddCreditForm } from "store/account/edit/billing/AddCreditForm";
import { EditAccountForm } from "store/account/edit/EditAccountForm";
import { EditPasswordForm } from "store/account/edit/EditPasswordForm";
import { screenOf } from "store/account/edit/mobile/FormMobileViewBase";
import { EditPinForm, ResetPinForm, WelcomeForm } from "store/account/edit/PinForms";
import { ProfileForm } from "store/account/edit/profile/ProfileForm";
import { AddCreditCardForm } from "store/purchase/form/AddCreditCardForm";
import { RedeemVoucherForm } from "store/purchase/form/RedeemVoucherForm";

export class AddCardMobileView extends screenOf(
  () => new AddCreditCardForm({ heading: "New Credit Card Details" }),
) {}
export class AddCreditMobileView extends screenOf(() => new AddCreditForm()) {}
export class CreateProfileMobileView extends screenOf(() => new ProfileForm(true)) {}
export class EditAccountMobileView extends screenOf(() => new EditAccountForm()) {}
export class EditPasswordMobileView extends screenOf(() => new EditPasswordForm()) {}
export class EditPinMobileView extends screenOf(() => new EditPinForm()) {}
export class EditProfileMobileView extends screenOf(() => new ProfileForm(false)) {}
export class RedeemVoucherScreenView extends screenOf(
  () => new RedeemVoucherForm({ heading: "Redeem Voucher", submit: "Redeem" }),
) {}
export class ResetPinMobileView extends screenOf(() => new ResetPinForm()) {}
export class WelcomeMobileView extends screenOf(() => new WelcomeForm()) {}
