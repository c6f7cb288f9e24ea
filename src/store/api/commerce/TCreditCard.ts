import { TPaymentMethod } from "store/api/commerce/TPaymentMethod";
import { enumeration, type EnumOf, valueNamed } from "zcore/Enum";

export const CreditCardType = enumeration({
  Visa: null,
  MasterCard: null,
  AmericanExpress: null,
  Other: null,
});
export type CreditCardType = EnumOf<typeof CreditCardType>;

export class TCreditCard extends TPaymentMethod {
  owner = "";
  expiryMonth = "";
  expiryYear = "";
  cvv = "";
  private digits = "";

  constructor(native: unknown = null, id = "", type: CreditCardType = CreditCardType.Other) {
    super(native, id, type.name);
  }

  /** Follows the title: the form for a new card writes the name of the type there. */
  get type(): CreditCardType {
    return valueNamed(CreditCardType, this.title) ?? CreditCardType.Other;
  }

  /** Keeps the digits of what is entered. */
  get number(): string {
    return this.digits;
  }

  set number(number: string) {
    this.digits = number.replace(/\D/g, "");
  }

  override equals(other: TPaymentMethod | null): boolean {
    if (other instanceof TCreditCard && this.number !== "" && this.number === other.number) return true;
    return super.equals(other);
  }

  override toString(): string {
    return `${this.type.name} - ${this.description}`;
  }
}
