import { ServiceError } from "app/mvc/ServiceError";
import { AccountModel } from "store/api/account/AccountModel";
import { Accounts } from "store/api/account/Accounts";
import { TriggerAction } from "store/api/app/action/TriggerAction";
import { CommerceAction } from "store/api/commerce/CommerceAction";
import {
  LoadSavedPaymentMethods,
  PurchaseOffer,
  RedeemVoucher,
  RedeemVoucherRequest,
} from "store/api/commerce/CommerceRequests";
import { PurchaseRequestBuilder } from "store/api/commerce/PurchaseRequest";
import { SupportedCreditCards } from "store/api/commerce/SupportedCreditCards";
import { TCreditCard } from "store/api/commerce/TCreditCard";
import type { TPaymentMethod } from "store/api/commerce/TPaymentMethod";
import { TWallet } from "store/api/commerce/TWallet";
import { TAction } from "store/api/TAction";
import { messagesOf } from "store/api/util/ValidationErrorParser";
import { Charges, voucherText } from "store/commerce/Charges";
import type { PaymentOptionsView } from "store/purchase/view/PaymentOptionsView";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";
import type { Changed } from "zui/core/Node";

/** Loads the user's means of payment, and pays. */
export class PaymentOptionsViewMediator extends Mediator<PaymentOptionsView> {
  private readonly accountModel = need(AccountModel);
  private readonly loadSavedPaymentMethods = need(LoadSavedPaymentMethods);
  private readonly purchaseOffer = need(PurchaseOffer);
  private readonly redeemVoucher = need(RedeemVoucher);
  private readonly triggerAction = need(TriggerAction);
  private readonly supportedCreditCards = need(SupportedCreditCards);
  private readonly charges = need(Charges);

  /** The checkout whose means of payment have been asked for. */
  private asked: object | null = null;
  private loaded = false;

  override onRegister(): void {
    const { view } = this;
    view.acceptedCards = this.supportedCreditCards;
    this.wire(view, {
      submit: (method) => this.purchase(method),
      redeem: (voucherCode) => this.redeem(voucherCode),
    });
    // All charges count, also one that the user has left and come back to.
    for (const request of this.charges.requests)
      for (const signal of [request, request.completed, request.failed, request.cancelled])
        this.mediate(signal.add(() => this.follow()));
    this.mediate(this.loadSavedPaymentMethods.completed.add(() => this.fill()));
    this.mediate(
      view.changed.add(({ data }: Changed<PaymentOptionsView>) => {
        if (data) this.load();
      }),
    );
    this.follow();
    this.load();
  }

  private load(): void {
    const { data } = this.view;
    if (!data || data === this.asked) return;
    this.asked = data;
    this.loaded = false;
    const { settled } = this.loadSavedPaymentMethods.dispatch();
    // After a failure the user can still pay with a new card, or with one that was known before.
    this.mediate(
      settled.add(() => {
        this.loaded = true;
        this.fill();
      }),
    );
  }

  private follow(): void {
    this.view.pending = this.charges.open.size > 0;
    this.fill();
  }

  /** Shows the means of payment, but never during a payment: its end calls this again. */
  private fill(chosen?: TPaymentMethod | null): void {
    const { accountModel, view } = this;
    if (!this.loaded || this.charges.open.size > 0) return;
    const means = {
      isPrimaryProfile: accountModel.isPrimaryProfileActive(),
      activeProfile: accountModel.knownProfile,
      paymentMethods: Accounts.getPaymentMethods(accountModel),
      defaultMethod: Accounts.getDefaultPaymentMethod(accountModel),
      wallet: Accounts.getWallet(accountModel),
    };
    view.setProfilePaymentMethods(means, chosen);
  }

  private purchase(method: TPaymentMethod | null): void {
    const { entity, offer } = this.view.data!;
    const card = method instanceof TCreditCard ? method : null;
    const wallet = method instanceof TWallet ? method : null;
    const request = PurchaseRequestBuilder.build(entity, offer, card, wallet);
    const answer = this.purchaseOffer.dispatch(request);
    const failed = answer.failed.add((error) => {
      // A new card has been saved by now, though the payment has failed.
      const saved = request.purchasePayments[0]?.paymentMethod ?? null;
      if (saved !== method) this.fill(saved);
      this.view.showValidationError(messagesOf(error));
    });
    this.mediate(failed);
    answer.completed.add((receipt) =>
      this.triggerAction.dispatch(TAction.as(CommerceAction.ShowSuccessfulPurchase(receipt))),
    );
    // Errors with another code have already raised an alert.
    answer.failed.add((error) => {
      if (!failed.enabled && error.code === ServiceError.IGNORE) this.charges.tellFailure(error);
    });
  }

  private redeem(voucherCode: string): void {
    const wallet = Accounts.getWallet(this.accountModel);
    const answer = this.redeemVoucher.dispatch(new RedeemVoucherRequest(voucherCode, wallet));
    const completed = answer.completed.add((value) => {
      this.fill(Accounts.getWallet(this.accountModel));
      this.view.showVoucherRedeemed(voucherText(value));
    });
    const failed = answer.failed.add((error) => this.view.showValidationError(messagesOf(error)));
    for (const slot of [completed, failed]) {
      this.mediate(slot);
      // A new sign-in opens another checkout in place of this one, so an alert tells the outcome.
      this.mediate(this.accountModel.signedIn.add(() => void (slot.enabled = false)));
    }
    this.charges.follow(answer, completed, voucherText);
  }
}
