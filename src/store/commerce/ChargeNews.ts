import { Alert } from "app/alert/Alert";
import { RaiseAlert } from "app/alert/RaiseAlert";
import type { Answer } from "app/mvc/Answer";
import type { ServiceError } from "app/mvc/ServiceError";
import { Currencies } from "store/api/util/Currencies";
import { messagesOf, ValidationErrorParser } from "store/api/util/ValidationErrorParser";
import { AskUser } from "store/app/AskUser";
import { need } from "zinject/need";

/** Tells the user by an alert how a charge has ended, if the form for it is gone by then. */
export class ChargeNews {
  private readonly askUser = need(AskUser);
  private readonly raiseAlert = need(RaiseAlert);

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
    const body = ValidationErrorParser.parse(messagesOf(error), null).join("\n");
    this.raiseAlert.dispatch(new Alert(Alert.UNKNOWN_ERROR, { title: "Payment failed", body }));
  }
}

/** Tells how much a voucher has credited. */
export function creditedText(value: number): string {
  return `Your wallet has been credited ${Currencies.formatPrice(value)}.`;
}
