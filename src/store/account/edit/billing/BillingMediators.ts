import type { Answer } from "app/mvc/Answer";
import { choice } from "app/alert/choice";
import type { AccountForm } from "store/account/edit/AccountForm";
import { AccountMediatorBase } from "store/account/edit/AccountMediatorBase";
import {
  type AddCreditForm,
  TWalletFormData,
  type WalletOption,
} from "store/account/edit/billing/AddCreditForm";
import { FormMediatorBase } from "store/account/edit/FormMediatorBase";
import type { BillingMobileView } from "store/account/edit/mobile/BillingMobileView";
import { AccountAction } from "store/api/account/AccountAction";
import { Accounts } from "store/api/account/Accounts";
import type { TProfile } from "store/api/account/profile/TProfile";
import { NavigationAction } from "store/api/app/NavigationAction";
import {
  DeletePaymentMethod,
  RedeemVoucherRequest,
  SavePaymentMethod,
  SetDefaultPaymentMethod,
  TopUpWalletRequest,
} from "store/api/commerce/CommerceRequests";
import { SupportedCreditCards } from "store/api/commerce/SupportedCreditCards";
import type { TWallet } from "store/api/commerce/TWallet";
import { Currencies } from "store/api/util/Currencies";
import { AskUser } from "store/app/AskUser";
import { Charges, toppedUpText, voucherText } from "store/commerce/Charges";
import type { AddCreditCardForm } from "store/purchase/form/AddCreditCardForm";
import { AddCreditCardFormData } from "store/purchase/form/AddCreditCardFormData";
import { type RedeemVoucherForm, RedeemVoucherFormData } from "store/purchase/form/RedeemVoucherForm";
import { need } from "zinject/need";
import { escapeMarkup } from "zui/display/markup";

/** Shows the account's cards and wallet, and changes the cards. */
export class BillingMediator extends AccountMediatorBase<BillingMobileView> {
  private readonly setDefaultPaymentMethod = need(SetDefaultPaymentMethod);
  private readonly deletePaymentMethod = need(DeletePaymentMethod);
  private readonly askUser = need(AskUser);
  protected override readonly requiresPrimaryProfile = true;

  override onRegister(): void {
    super.onRegister();
    const { view, accountModel } = this;
    this.wire(view, {
      makeDefaultActioned: (card) => this.change(this.setDefaultPaymentMethod.dispatch(card)),
      deleteActioned: (card) =>
        this.askUser.confirmGrave({}, () => this.change(this.deletePaymentMethod.dispatch(card))),
    });
    view.cards.isPending = false;
    // The user may have left a change that is still under way.
    for (const { answers } of [this.setDefaultPaymentMethod, this.deletePaymentMethod])
      for (const answer of answers) this.change(answer);
    view.cards.visible = false; // until the cards and the wallet's credit are known
    if (accountModel.paymentMethods.length > 0) this.show();
    this.loadWallets(() => this.show());
  }

  /** Locks the cards until the change has ended. */
  private change(answer: Answer<void>): void {
    const { cards } = this.view;
    cards.isPending = true;
    this.mediate(answer.settled.add(() => (cards.isPending = false)));
    this.mediate(answer.completed.add(() => this.show()));
  }

  private show(): void {
    const { defaultPaymentMethodId, paymentMethods, wallet } = this.accountModel;
    const { cards } = this.view;
    cards.visible = true;
    cards.setPaymentMethods(defaultPaymentMethodId, paymentMethods, wallet);
  }
}

export class AddCardMediator extends FormMediatorBase<AddCreditCardFormData, AddCreditCardForm> {
  protected override readonly request = need(SavePaymentMethod);
  private readonly supportedCreditCards = need(SupportedCreditCards);
  protected override readonly requiresPrimaryProfile = true;

  override onRegister(): void {
    this.view.form.accept(this.supportedCreditCards);
    super.onRegister();
  }

  protected override createRecord(): AddCreditCardFormData {
    return new AddCreditCardFormData();
  }

  protected override submit(record: AddCreditCardFormData): void {
    this.followAndTell(this.request.dispatch(record.toCreditCard()), "Your card has been saved");
  }
}

/** Waits for every charge, wherever it was begun. `Charges` tells how it has ended. */
abstract class ChargeMediatorBase<R extends object, F extends AccountForm<R>> extends FormMediatorBase<R, F> {
  protected readonly charges = need(Charges);

  protected override get request() {
    return { answers: this.charges.open };
  }

  protected override waitFor({ completed, settled }: Answer): void {
    this.mediate(completed.add(() => this.startOver()));
    this.mediate(settled.add(() => this.view.form.enableForm()));
  }
}

/** Credits the account's wallet, or that of a profile which pays by itself. */
export class AddCreditViewMediator extends ChargeMediatorBase<TWalletFormData, AddCreditForm> {
  protected override readonly requiresPrimaryProfile = true;

  override onRegister(): void {
    super.onRegister();
    this.loadWallets(() => this.show());
  }

  protected override createRecord(): TWalletFormData {
    return new TWalletFormData();
  }

  protected override startOver(): void {
    super.startOver();
    this.show();
  }

  protected override submit({ amount, wallet, paymentMethodId }: TWalletFormData): void {
    const { accountModel, view } = this;
    const { account } = accountModel;
    const profile = accountModel.profileWithId(wallet?.value ?? "");
    const card = accountModel.paymentMethodWithId(paymentMethodId);
    if (!profile || !card) {
      view.form.enableForm();
      return;
    }
    const isOwn = profile === account?.profile;
    const value = Number(amount);
    const total = Currencies.formatPrice((profile.wallet?.credit ?? 0) + value);
    const paying = `${Currencies.formatPrice(value)} to this wallet from '${card.description}'`;
    const question = {
      title: escapeMarkup(`Add Credit to '${profile.firstName ?? ""}'`),
      body: escapeMarkup(
        `Are you sure you want to add ${paying}?\n\n${isOwn ? "Your" : "Their"} wallet's new credit total will be ${total}.`,
      ),
      actions: choice("Confirm"),
    };
    const request = new TopUpWalletRequest(value, card, isOwn ? account.id : null, isOwn ? null : profile.id);
    this.askUser.confirmGrave(
      question,
      () => this.charge(request),
      () => view.form.enableForm(),
    );
  }

  private charge(request: TopUpWalletRequest): void {
    const answer = this.topUpWallet.dispatch(request);
    const form = this.follow(answer, (isCharged) => {
      if (isCharged) this.succeed(toppedUpText(true));
      else this.askUser.tell("Already Paid", toppedUpText(false)); // the form stays, to pay once more
    });
    this.charges.follow(answer, form, toppedUpText);
    this.mediate(answer.failed.add(() => this.show())); // the card may be gone
  }

  private show(): void {
    const { knownProfile, inactiveProfiles, paymentMethods, defaultPaymentMethodId } = this.accountModel;
    const paysAlone = inactiveProfiles.filter(
      ({ canPurchase, useAccountPaymentMethods }) => canPurchase && !useAccountPaymentMethods,
    );
    const wallets = [
      ...(knownProfile ? [walletOption(knownProfile, " (Primary)")] : []),
      ...paysAlone.map((profile) => walletOption(profile)),
    ];
    this.view.form.offer(wallets, this.profileId, paymentMethods, defaultPaymentMethodId);
    if (paymentMethods.length === 0) this.askForCard();
  }

  private askForCard(): void {
    this.askUser.confirm(
      {
        title: "No Credit Cards available",
        body: "There are currently no Credit Cards available.\n\nPlease add a Credit Card before adding credit to a Wallet.",
        actions: choice("Add Card"),
      },
      () => this.trigger(AccountAction.ShowAddCard),
      () => this.trigger(NavigationAction.Back),
    );
  }
}

function walletOption({ id, firstName, wallet }: TProfile, note = ""): WalletOption {
  const balance = Currencies.formatPrice(wallet?.credit ?? 0);
  return { value: id ?? "", label: `${firstName ?? ""}${note} - Balance: ${balance}` };
}

/** Credits the wallet of the profile that the page's address names, or else the one that the user pays with. */
export class RedeemVoucherMediator extends ChargeMediatorBase<RedeemVoucherFormData, RedeemVoucherForm> {
  private wallet: TWallet | null = null;

  override onRegister(): void {
    super.onRegister();
    const { form } = this.view;
    form.canSubmit = false;
    form.purpose = "This will add voucher credit to the wallet.";
    form.balance = "";
    this.loadWallets(() => this.show());
  }

  protected override createRecord(): RedeemVoucherFormData {
    return new RedeemVoucherFormData();
  }

  protected override submit({ voucherCode }: RedeemVoucherFormData): void {
    const answer = this.redeemVoucher.dispatch(new RedeemVoucherRequest(voucherCode, this.wallet));
    const form = this.follow(answer, (value) => this.succeed(voucherText(value)));
    this.charges.follow(answer, form, voucherText);
  }

  private show(): void {
    const { accountModel, view, profileId } = this;
    const { activeProfile } = accountModel;
    const profile = (profileId && accountModel.profileWithId(profileId)) || activeProfile;
    const isOwn = profile === activeProfile;
    const sharesAccount = profile?.useAccountPaymentMethods === true;
    if (isOwn) this.wallet = Accounts.getWallet(accountModel);
    else this.wallet = (sharesAccount ? accountModel.wallet : profile?.wallet) ?? null;

    const name = escapeMarkup(profile?.firstName ?? "");
    const owner = sharesAccount ? "account" : `${name}'s`;
    const into = isOwn && !sharesAccount ? "your" : `<strong>${owner}</strong>`;
    view.form.purpose = `This will add voucher credit into ${sharesAccount ? "the " : ""}${into} wallet.`;
    const balance = Currencies.formatPrice(this.wallet?.credit ?? 0);
    view.form.balance = `${isOwn ? "Current" : `${owner} current`} wallet balance: ${balance}`;
    view.form.canSubmit = this.wallet !== null;
  }
}
