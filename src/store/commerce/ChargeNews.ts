import { Alert } from "app/alert/Alert";
import { RaiseAlert } from "app/alert/RaiseAlert";
import type { Answer } from "app/mvc/Answer";
import type { ServiceError } from "app/mvc/ServiceError";
import { Currencies } from "store/api/util/Currencies";
import { messagesOf, ValidationErrorParser } from "store/api/util/ValidationErrorParser";
import { AskUser } from "store/app/AskUser";
import { need } from "zinject/need";

/** Tells by an alert how a charge has ended whose form is gone by then. */
export class ChargeNews {
  private readonly askUser = need(AskUser);
  private readonly raiseAlert = need(RaiseAlert);

  /** @param form what the form listens with */
  follow<T>(answer: Answer<T>, form: { readonly enabled: boolean }, text: (result: T) => string): void {
    answer.completed.add((result) => {
      if (!form.enabled) this.askUser.tell("Success", text(result));
    });
    answer.failed.add((error) => {
      if (!form.enabled) this.tellFailure(error);
    });
  }

  /** One without any message is a missing network, which has an alert of its own. */
  tellFailure(error: ServiceError): void {
    if (!error.message) return;
    const body = ValidationErrorParser.parse(messagesOf(error), null).join("\n");
    this.raiseAlert.dispatch(new Alert(Alert.UNKNOWN_ERROR, { title: "Payment failed", body }));
  }
}

/** What a voucher has brought. */
export function creditedText(value: number): string {
  return `Your wallet has been credited ${Currencies.formatPrice(value)}.`;
}
