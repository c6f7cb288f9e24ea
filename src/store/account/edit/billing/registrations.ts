import {
  AddCardMediator,
  AddCreditViewMediator,
  BillingMediator,
  RedeemVoucherMediator,
} from "store/account/edit/billing/BillingMediators";
import {
  AddCardMobileView,
  AddCreditMobileView,
  RedeemVoucherScreenView,
} from "store/account/edit/mobile/FormMobileViews";
import { BillingMobileView } from "store/account/edit/mobile/BillingMobileView";
import type { StoreRegistrations } from "store/context/StoreRegistrations";
import { ScreenType } from "store/view/screen/ScreenType";

/** Cards, wallets and vouchers: screens on tablets, too. */
export const billingPages: StoreRegistrations = {
  screens: [
    [ScreenType.Billing, BillingMobileView, false],
    [ScreenType.AddCard, AddCardMobileView, false],
    [ScreenType.AddCredit, AddCreditMobileView, false],
    [ScreenType.RedeemVoucher, RedeemVoucherScreenView, false],
  ],
  mediators: [
    [BillingMobileView, BillingMediator],
    [AddCardMobileView, AddCardMediator],
    [AddCreditMobileView, AddCreditViewMediator],
    [RedeemVoucherScreenView, RedeemVoucherMediator],
  ],
};
