/*
 * Lets the user choose how to pay for the checkout's offer and passes the result to the owner
 * through submit or redeem. The owner first supplies the means of payment with
 * setProfilePaymentMethods, and sets pending around each payment. Every such change ends in
 * refresh, which derives the visible form, the prices and the buttons anew from the checkout, the
 * selection, the means and the busy flag. The three forms share one error view, and the "Purchase"
 * button submits whichever form is current.
 */
import { dp } from "app/style/Styles";
import type { PurchaseRequest } from "store/api/commerce/PurchaseRequest";
import { creditFor, toCents } from "store/api/commerce/PurchaseRequest";
import { SupportedCreditCards } from "store/api/commerce/SupportedCreditCards";
import type { TPaymentMethod } from "store/api/commerce/TPaymentMethod";
import { TWallet } from "store/api/commerce/TWallet";
import { TOffer } from "store/api/item/offer/TOffer";
import type { FieldMessage } from "store/api/util/ValidationErrorParser";
import { ColumnContainer } from "store/detail/v2/view/ColumnContainer";
import { AddCreditCardForm } from "store/purchase/form/AddCreditCardForm";
import { AddCreditCardFormData } from "store/purchase/form/AddCreditCardFormData";
import { PaymentSelectionForm } from "store/purchase/form/PaymentSelectionForm";
import { type PaymentMeans, PaymentSelectionFormData } from "store/purchase/form/PaymentSelectionFormData";
import { RedeemVoucherForm, RedeemVoucherFormData } from "store/purchase/form/RedeemVoucherForm";
import { PaymentOptionButtonsView } from "store/purchase/view/PaymentOptionButtonsView";
import { PaymentPricingView } from "store/purchase/view/PaymentPricingView";
import { SectionTitle } from "store/purchase/view/SectionTitle";
import { FormErrorView } from "store/view/input/FormErrorView";
import { set } from "zcore/set";
import { escapeMarkup } from "zui/display/markup";

type Form = PaymentSelectionForm | AddCreditCardForm | RedeemVoucherForm;

/**
 * These two stand among the methods as choices, not as means to pay with. They are recognised by
 * identity, so a copy would not open its form.
 */
const { ADD_NEW_CARD, REDEEM_VOUCHER } = PaymentSelectionFormData;

/** Asks how to pay, and takes a new card or a voucher if the user chooses so. */
export class PaymentOptionsView extends ColumnContainer {
  declare data: PurchaseRequest | null;
  /** Pays by the method, which is null for a free offer. */
  submit: ((method: TPaymentMethod | null) => void) | null = null;
  redeem: ((voucherCode: string) => void) | null = null;
  acceptedCards: Readonly<SupportedCreditCards> = new SupportedCreditCards();

  private readonly selection = new PaymentSelectionFormData();
  /**
   * Null until the means for this checkout have arrived. Meanwhile nothing can be paid, and the
   * spinner turns if there is an offer.
   */
  private means: PaymentMeans | null = null;
  private busy = false;

  private readonly errors = new FormErrorView();
  private readonly title = this.addComponent(new SectionTitle("How would you like to pay?", 0));
  /** Disabled while a payment is under way. */
  readonly payment = this.addComponent(bare(new PaymentSelectionForm(this.errors)));
  private readonly pricing = this.addComponent(new PaymentPricingView());
  private readonly buttons = new PaymentOptionButtonsView();
  private addCard: AddCreditCardForm | null = null;
  private vouchers: RedeemVoucherForm | null = null;

  constructor() {
    super();
    const { payment, buttons } = this;
    this.layout.spacingY = dp(12);
    this.addComponent(this.errors);
    // The errors and buttons are added last, so they stay below the pricing; insert puts later
    // forms above it.
    this.addComponent(buttons);
    payment.data = this.selection;
    payment.methodSelected = () => {
      payment.clearErrors();
      this.refresh();
    };
    payment.submitted = () => this.submit?.(this.costs ? this.selection.method : null);
    // The form is looked up at each press, because the choice may have changed since.
    buttons.submitButton.actioned.add(() => void this.form.submit());
  }

  /** Shows the methods to choose from. The user's choice stays, unless another method is given. */
  setProfilePaymentMethods(means: PaymentMeans, chosen = this.selection.method): void {
    const { selection, payment } = this;
    this.means = means;
    // Leaving chosen out keeps the current method, while null passes no id and so names no method.
    selection.fill(means, this.data?.offer ?? TOffer.NULL, chosen?.id);
    payment.data = selection;
    this.refresh();
  }

  /** Locks the view during a payment. */
  set pending(pending: boolean) {
    this.busy = pending;
    this.refresh();
  }

  /** Shows the service's messages in the form that was submitted. */
  showValidationError(entries: readonly FieldMessage[] | null): void {
    const { form, vouchers, payment } = this;
    // Messages that match no input of the current form would have no place to appear. They are
    // therefore moved to the voucher input or, for a card or a saved method, to the choice of
    // methods.
    const path = form === vouchers ? "voucherCode" : "paymentMethod";
    const namesInput = entries?.some((entry) => form.getInputWithPath(entry.path ?? "")) ?? false;
    if (entries === null || namesInput) form.showValidationError(entries);
    else
      (form === vouchers ? form : payment).showValidationError(entries.map((entry) => ({ ...entry, path })));
  }

  showVoucherRedeemed(message: string): void {
    this.errors.data = [{ isError: false, message }];
  }

  protected override updateData(checkout: PurchaseRequest): void {
    // Another checkout drops the former choice and means, so the owner has to supply them again.
    // The comparison relies on data still holding the former checkout, which is why the new one is
    // handed to refresh.
    if (checkout !== this.data) {
      this.selection.clear();
      this.means = null;
      this.payment.data = this.selection;
      this.payment.clearErrors();
    }
    this.refresh(checkout);
  }

  /** The form that "Purchase" submits: for a new card, for a voucher or for the choice itself. */
  private get form(): Form {
    const { method } = this.selection;
    const form = method === ADD_NEW_CARD ? this.addCard : method === REDEEM_VOUCHER ? this.vouchers : null;
    // A free offer goes through the plain choice even if a card or voucher is selected, and then
    // submits null.
    return (this.costs ? form : null) ?? this.payment;
  }

  private get costs(): boolean {
    return toCents(this.data?.offer.price ?? 0) > 0;
  }

  /** Updates all parts from the checkout, the chosen method and the state of the payment. */
  private refresh(checkout = this.data): void {
    if (!checkout) return;
    const { selection, means, payment, pricing, buttons, busy } = this;
    const { method } = selection;
    const price = toCents(checkout.offer.price);
    const isSold = checkout.offer !== TOffer.NULL;
    this.title.visible = payment.visible = price > 0;
    // This runs before the loop below, so a form built just now is locked or unlocked along with
    // the others. A free offer passes null and hides both forms.
    this.showForm((price > 0 && method) || null);
    for (const form of [payment, this.addCard, this.vouchers])
      if (busy) form?.disable();
      else form?.enable();

    if (method) {
      // A voucher adds to the wallet, so the wallet is listed with it. With no method chosen, the
      // checkout's payments stay as they were.
      const used = method === REDEEM_VOUCHER ? [method, means?.wallet ?? null] : [method];
      checkout.purchasePayments = used.map((paymentMethod) => ({ paymentMethod, amount: 0 }));
    }
    pricing.isPrimaryProfile = means?.isPrimaryProfile ?? false;
    pricing.hasNoSharedCreditCards =
      means?.activeProfile?.useAccountPaymentMethods === true && !means.defaultMethod;
    // Set after the payments and both flags, so that the pricing is updated from complete values.
    pricing.data = checkout;

    // A wallet has to cover the whole price: for 499 cents, credit of 300 is too little and 499 is
    // enough.
    const lacksCredit = method instanceof TWallet && creditFor(checkout.offer, method) < price;
    // A free offer needs no method, but still waits for the means. Choosing a voucher or new card
    // enables the button before anything is typed; the form checks its input on submit.
    const canPay = isSold && means !== null && (price === 0 || (method !== null && !lacksCredit));
    buttons.submitButton.enabled = canPay && !busy;
    buttons.submitButton.label.value = method === REDEEM_VOUCHER && price > 0 ? "Redeem" : "Purchase";
    buttons.pending = busy || (isSold && means === null);
  }

  /** Shows the form for a new card or a voucher. It is built when it is first needed, and begins empty each time. */
  private showForm(method: TPaymentMethod | null): void {
    if (method === ADD_NEW_CARD) this.addCard ??= this.createCardForm();
    if (method === REDEEM_VOUCHER) this.vouchers ??= this.createVoucherForm();
    // Without means, the profile counts as primary and its name is empty, so the text below can be
    // built at any time.
    const { isPrimaryProfile = true, activeProfile = null } = this.means ?? {};
    const sharesWallet = !isPrimaryProfile && activeProfile?.useAccountPaymentMethods;
    const owner = sharesWallet ? "the account" : escapeMarkup(activeProfile?.firstName ?? "");
    if (this.vouchers)
      this.vouchers.purpose = `This will add voucher credit to ${owner}'s wallet.\nThe checkout process will continue after voucher redemption.`;
    for (const [form, shown] of [
      [this.addCard, method === ADD_NEW_CARD],
      [this.vouchers, method === REDEEM_VOUCHER],
    ] as const) {
      // Refreshes are frequent, and a form that is already in the right state is skipped so that
      // the user's typing survives them.
      if (!form || form.visible === shown) continue;
      // The reset comes on hiding as well as on showing, so a typed card number or code does not
      // stay behind in a hidden form.
      form.reset();
      form.visible = shown;
    }
  }

  private createCardForm(): AddCreditCardForm {
    // There is no page, as the form is embedded here, and its messages go to the shared error
    // view.
    const form = bare(new AddCreditCardForm(undefined, this.errors));
    form.accept(this.acceptedCards);
    form.data = new AddCreditCardFormData();
    form.submitted = (record) => this.submit?.(record.toCreditCard());
    return this.insert(form);
  }

  private createVoucherForm(): RedeemVoucherForm {
    const form = bare(new RedeemVoucherForm(undefined, this.errors));
    form.data = new RedeemVoucherFormData();
    form.submitted = ({ voucherCode }) => this.redeem?.(voucherCode);
    return this.insert(form);
  }

  private insert<F extends Form>(form: F): F {
    this.addComponentAt(form, this.getComponentIndex(this.pricing));
    return form;
  }
}

/** Removes the margins that a form has on a page. */
function bare<F extends Form>(form: F): F {
  set(form.layout, { padding: 0 });
  return form;
}
