import { ResponderSignal0, ResponderSignal1 } from "app/mvc/ResponderSignal";
import { PurchaseRequest } from "store/api/commerce/PurchaseRequest";
import { TPaymentMethod } from "store/api/commerce/TPaymentMethod";
import type { TReceipt } from "store/api/commerce/TReceipt";
import type { TWallet } from "store/api/commerce/TWallet";

export class RedeemVoucherRequest {
  constructor(
    readonly voucherCode: string,
    /** The wallet to credit. */
    readonly wallet: TWallet | null = null,
  ) {}
}

export class TopUpWalletRequest {
  constructor(
    readonly amount: number,
    readonly paymentMethod: TPaymentMethod,
    /** The account or the profile whose wallet receives the credit; the other id is null. */
    readonly accountId: string | null = null,
    readonly profileId: string | null = null,
  ) {}
}

/** Answers with the cards; wallets go to the account and its profiles. */
export class LoadSavedPaymentMethods extends ResponderSignal0<TPaymentMethod[]> {}

export class SavePaymentMethod extends ResponderSignal1<TPaymentMethod, TPaymentMethod> {
  constructor() {
    super(TPaymentMethod);
  }
}

export class DeletePaymentMethod extends ResponderSignal1<TPaymentMethod, void> {
  constructor() {
    super(TPaymentMethod);
  }
}

export class SetDefaultPaymentMethod extends ResponderSignal1<TPaymentMethod, void> {
  constructor() {
    super(TPaymentMethod);
  }
}

/** Answers whether anything was charged: an earlier payment, thought lost, may have gone through. */
export class TopUpWallet extends ResponderSignal1<TopUpWalletRequest, boolean> {
  constructor() {
    super(TopUpWalletRequest);
  }
}

/** Answers with what the voucher was worth. */
export class RedeemVoucher extends ResponderSignal1<RedeemVoucherRequest, number> {
  constructor() {
    super(RedeemVoucherRequest);
  }
}

/** Answers with the newest receipt first. */
export class GetPurchaseHistory extends ResponderSignal0<TReceipt[]> {}

export class PurchaseOffer extends ResponderSignal1<PurchaseRequest, TReceipt> {
  constructor() {
    super(PurchaseRequest);
  }
}
