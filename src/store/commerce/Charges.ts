import { Alert } from "app/alert/Alert";
import { AlertModel } from "app/alert/AlertModel";
import { RaiseAlert } from "app/alert/RaiseAlert";
import type { Answer } from "app/mvc/Answer";
import type { ServiceError } from "app/mvc/ServiceError";
import { PurchaseOffer, RedeemVoucher, TopUpWallet } from "store/api/commerce/CommerceRequests";
import { Currencies } from "store/api/util/Currencies";
import { messagesOf, ValidationErrorParser } from "store/api/util/ValidationErrorParser";
import { AskUser } from "store/app/AskUser";
import { need } from "zinject/need";

/** Knows the charges under way, and tells by an alert how one has ended if the form for it is gone by then. */
export class Charges {
  private readonly purchaseOffer = need(PurchaseOffer);
  private readonly topUpWallet = need(TopUpWallet);
  private readonly redeemVoucher = need(RedeemVoucher);
  private readonly askUser = need(AskUser);
  private readonly alertModel = need(AlertModel);
  private readonly raiseAlert = need(RaiseAlert);

  get requests() {
    return [this.purchaseOffer, this.topUpWallet, this.redeemVoucher] as const;
  }

  /** The charges under way. As long as there are any, no form makes another. */
  get open(): ReadonlySet<Answer> {
    return new Set(this.requests.flatMap(({ answers }) => [...answers] as Answer[]));
  }

  /** @param form the form's subscription to the answer, enabled as long as the form is there */
  follow<T>(answer: Answer<T>, form: { readonly enabled: boolean }, text: (result: T) => string): void {
    answer.completed.add((result) => {
      if (!form.enabled) this.askUser.tell("Success", text(result));
    });
    answer.failed.add((error) => {
      if (!form.enabled) this.tellFailure(error);
    });
  }

  /** Ignores an error without a message: that is a missing network, which has an alert of its own. */
  tellFailure(error: ServiceError): void {
    if (!error.message) return;
    const isPayment = Number(error.code) > 3000; // the codes of vouchers are numbers of other alerts
    const title = (isPayment && this.alertModel.get(error.code)?.title) || "Payment failed";
    const body = ValidationErrorParser.parse(messagesOf(error), null).join("\n");
    this.raiseAlert.dispatch(new Alert(Alert.UNKNOWN_ERROR, { title, body }));
  }
}

export function toppedUpText(isCharged: boolean): string {
  return isCharged
    ? "The wallet has been credited."
    : "Your earlier payment has gone through. Nothing more was charged. To add more credit, pay again.";
}

export function voucherText(value: number): string {
  return `Your wallet has been credited ${Currencies.formatPrice(value)}.`;
}
