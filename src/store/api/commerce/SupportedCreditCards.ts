/** The cards that the store takes; the configuration has the last word. */
export class SupportedCreditCards {
  visa = true;
  mastercard = true;
  americanExpress = false;
}
