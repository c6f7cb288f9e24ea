import { CreditCards } from "store/api/commerce/CreditCards";
import { TCreditCard } from "store/api/commerce/TCreditCard";
import { FormDataBase } from "store/view/input/FormDataBase";
import { set } from "zcore/set";

/** A new card as it is typed. */
export class AddCreditCardFormData extends FormDataBase {
  owner = "";
  number = "";
  cvv = "";
  expiryMonth = "";
  expiryYear = "";

  toCreditCard(): TCreditCard {
    const { owner, number, cvv, expiryMonth, expiryYear } = this;
    const card = new TCreditCard(null, "", CreditCards.detectType(number));
    return set(card, { owner, number, cvv, expiryMonth, expiryYear });
  }

  protected restoreDefaultValues(): void {
    this.owner = this.number = this.cvv = this.expiryMonth = this.expiryYear = "";
  }
}
