import { dp } from "app/style/Styles";
import { AccountForm, type FormFrame } from "store/account/edit/AccountForm";
import {
  AcceptedCreditCardValidator,
  CardExpirationValidator,
  CardSecurityCodeValidator,
  CreditCardNumberValidator,
} from "store/account/common/CardValidators";
import { CreditCards } from "store/api/commerce/CreditCards";
import { SupportedCreditCards } from "store/api/commerce/SupportedCreditCards";
import { AcceptedCreditCardsView } from "store/purchase/form/AcceptedCreditCardsView";
import type { AddCreditCardFormData } from "store/purchase/form/AddCreditCardFormData";
import { CreditCardTextInput } from "store/purchase/form/CreditCardTextInput";
import { FormNote } from "store/purchase/form/FormNote";
import type { FormErrorView } from "store/view/input/FormErrorView";
import { set } from "zcore/set";
import type { Changed } from "zui/core/Node";
import { StringValidator } from "zui/validator/StringValidator";

const ROW = dp(38);
const SHORT = dp(70);
const WIDEST_NUMBER = dp(270);

/** Takes a new card, in the checkout or on a page of its own, which also asks for the name on the card. */
export class AddCreditCardForm extends AccountForm<AddCreditCardFormData> {
  private readonly number = set(new CreditCardTextInput(this.theme), {
    path: "number",
    placeholder: "Credit Card Number",
    maxLength: 19,
    autocomplete: "cc-number",
  });
  private readonly note = new FormNote("Our payment provider securely stores your card details");

  private readonly accepted = new SupportedCreditCards();
  private readonly isAccepted = new AcceptedCreditCardValidator(
    "Please use an accepted Credit Card",
    this.accepted,
  );
  private readonly logos = new AcceptedCreditCardsView();

  constructor(page?: FormFrame, errors?: FormErrorView) {
    super(page, errors);
    const { builder, number, note, logos } = this;
    builder
      .hgroup()
      .add(new FormNote(page ? "Cards accepted" : "We accept", logos.height))
      .add(logos);
    if (page)
      builder
        .group()
        .text("owner", "Name On Card")
        .required("Please enter the Name on the Card")
        .autocomplete("cc-name");
    builder
      .hgroup()
      .requiredGroup()
      .add(number)
      .required("Please enter the Credit Card Number")
      .validate(new CreditCardNumberValidator("Please enter a valid Card Number"))
      .validate(this.isAccepted)
      .text("cvv", "CVV", 4)
      .required("Please enter the CVV Number")
      .validate(new CardSecurityCodeValidator(this, "number", "cvv", "Please enter a valid CVV"))
      .size(SHORT, ROW)
      .autocomplete("cc-csc")
      .hgroup()
      .requiredGroup()
      .add(new FormNote(page ? "Expires" : "Expiry", ROW))
      .text("expiryMonth", "MM", 2)
      .required("Please enter an Expiration Month")
      .validate(new StringValidator(/^(0[1-9]|1[0-2])$/, "Please enter a valid month"))
      .validationLabel("Card Expiry Month")
      .size(SHORT, ROW)
      .autocomplete("cc-exp-month")
      .text("expiryYear", "YY", 2)
      .required("Please enter an Expiration Year")
      .validate(new StringValidator(/^\d\d$/, "Please enter a valid year"))
      .validate(
        new CardExpirationValidator(
          this,
          "expiryMonth",
          "expiryYear",
          "Please enter a valid expiration date",
        ),
      )
      .validationLabel("Card Expiry Year")
      .size(SHORT, ROW)
      .autocomplete("cc-exp-year")
      .endGroup()
      .add(note);
    number.height = ROW;
    number.whenChanged(["data"], () => this.numberTyped());
  }

  /** Leaves out the card's number and CVV, which the history must not keep. */
  override get typed(): Record<string, unknown> {
    return { ...super.typed, number: "", cvv: "" };
  }

  override set typed(values: Record<string, unknown>) {
    super.typed = values;
  }

  /** Tells which cards the store takes. */
  accept(cards: Readonly<SupportedCreditCards>): void {
    this.logos.data = Object.assign(this.accepted, cards);
  }

  /** Shows at once if the store doesn't take the card. Other errors can wait until the form is submitted. */
  private numberTyped(): void {
    const { number, logos } = this;
    const typed = number.data ?? "";
    logos.light(typed ? CreditCards.detectType(typed) : null);
    if (!this.enabled || !this.visible) return;
    this.clearErrors();
    const { isError, message } = this.isAccepted.validate(typed);
    if (isError) this.errors.data = [{ isError, message }];
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (!changed.width) return;
    const { paddingLeft, paddingRight } = this.layout;
    const width = this.width - paddingLeft - paddingRight;
    this.number.width = Math.min(WIDEST_NUMBER, width - SHORT - 10);
    this.note.width = width;
  }
}
