import { CreditCardType } from "store/api/commerce/TCreditCard";

export const CreditCards = {
  detectType(number: string): CreditCardType {
    const digits = number.replace(/\D/g, "");
    if (digits.startsWith("4")) return CreditCardType.Visa;
    if (/^3[47]/.test(digits)) return CreditCardType.AmericanExpress;
    if (/^(5[0-5]|222[1-9]|22[3-9]|2[3-6]|27[01]|2720)/.test(digits)) return CreditCardType.MasterCard;
    return CreditCardType.Other;
  },

  /** Whether the number's last digit fits the others, which catches most typing errors. */
  isValid(number: string): boolean {
    const digits = CreditCards.parseDigits(number).reverse();
    const sum = digits.reduce(
      (total, digit, i) => total + CreditCards.sumDigits(i % 2 ? digit * 2 : digit),
      0,
    );
    return digits.length > 0 && sum % 10 === 0;
  },

  parseDigits(text: string): number[] {
    return Array.from(text.replace(/\D/g, ""), Number);
  },

  sumDigits(number: number): number {
    return CreditCards.parseDigits(String(number)).reduce((sum, digit) => sum + digit, 0);
  },
};
