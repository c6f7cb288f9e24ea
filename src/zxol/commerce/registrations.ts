import {
  DeletePaymentMethod,
  GetPurchaseHistory,
  LoadSavedPaymentMethods,
  PurchaseOffer,
  RedeemVoucher,
  SavePaymentMethod,
  SetDefaultPaymentMethod,
  TopUpWallet,
} from "store/api/commerce/CommerceRequests";
import type { Registrations } from "zmvc/Registrations";
import { CheckOffer } from "zxol/commerce/CheckOffer";
import { CheckOfferCommand } from "zxol/commerce/CheckOfferCommand";
import { DeletePaymentInstrumentCommand } from "zxol/commerce/DeletePaymentInstrumentCommand";
import { ExecutePurchase } from "zxol/commerce/ExecutePurchase";
import { ExecutePurchaseCommand } from "zxol/commerce/ExecutePurchaseCommand";
import { GetPurchaseHistoryCommand } from "zxol/commerce/GetPurchaseHistoryCommand";
import { LoadPaymentInstrumentsCommand } from "zxol/commerce/LoadPaymentInstrumentsCommand";
import { PaymentLedger } from "zxol/commerce/PaymentLedger";
import { PurchaseOfferCommand } from "zxol/commerce/PurchaseOfferCommand";
import { RedeemVoucherCommand } from "zxol/commerce/RedeemVoucherCommand";
import { RegisterCreditCardCommand } from "zxol/commerce/RegisterCreditCardCommand";
import { SetDefaultPaymentInstrumentCommand } from "zxol/commerce/SetDefaultPaymentInstrumentCommand";
import { TopUpWalletCommand } from "zxol/commerce/TopUpWalletCommand";

/** What the user pays with, and for. */
export const commerce: Registrations = {
  singletons: [PaymentLedger],
  commands: [
    [LoadSavedPaymentMethods, LoadPaymentInstrumentsCommand],
    [SavePaymentMethod, RegisterCreditCardCommand],
    [DeletePaymentMethod, DeletePaymentInstrumentCommand],
    [SetDefaultPaymentMethod, SetDefaultPaymentInstrumentCommand],
    [TopUpWallet, TopUpWalletCommand],
    [RedeemVoucher, RedeemVoucherCommand],
    [GetPurchaseHistory, GetPurchaseHistoryCommand],
    [PurchaseOffer, PurchaseOfferCommand],
    [CheckOffer, CheckOfferCommand],
    [ExecutePurchase, ExecutePurchaseCommand],
  ],
};
