import type { TProfile } from "store/api/account/profile/TProfile";
import { creditFor, toCents } from "store/api/commerce/PurchaseRequest";
import { TPaymentMethod } from "store/api/commerce/TPaymentMethod";
import type { TWallet } from "store/api/commerce/TWallet";
import type { TOffer } from "store/api/item/offer/TOffer";
import { Currencies } from "store/api/util/Currencies";
import { set } from "zcore/set";

/** What the active profile may pay with. */
export interface PaymentMeans {
  readonly isPrimaryProfile: boolean;
  readonly activeProfile: TProfile | null;
  readonly paymentMethods: readonly TPaymentMethod[];
  readonly defaultMethod: TPaymentMethod | null;
  readonly wallet: TWallet | null;
}

export interface PaymentOption {
  readonly label: string;
  /** Null for a divider. */
  readonly value: TPaymentMethod | null;
  readonly disabled?: boolean;
}

const divider: PaymentOption = { label: "------", value: null, disabled: true };

/** The ways to pay, and the one that is chosen. */
export class PaymentSelectionFormData {
  static readonly ADD_NEW_CARD = pseudoMethod("AddNewCard", "Add New Credit Card");
  static readonly REDEEM_VOUCHER = pseudoMethod("RedeemVoucher", "Redeem Voucher");

  paymentMethodOptions: readonly PaymentOption[] = [];
  paymentMethod: PaymentOption | null = null;

  get method(): TPaymentMethod | null {
    return this.paymentMethod?.value ?? null;
  }

  /** Builds the options anew. The one with the id is chosen, if it still exists. */
  fill(means: PaymentMeans, offer: TOffer, chosenId: string | null = null): void {
    const { isPrimaryProfile, paymentMethods, defaultMethod, wallet } = means;
    const { ADD_NEW_CARD, REDEEM_VOUCHER } = PaymentSelectionFormData;
    const groups = [
      isPrimaryProfile ? [ADD_NEW_CARD] : [],
      paymentMethods,
      // The primary profile sees an empty wallet only if there is no card.
      wallet && (!isPrimaryProfile || wallet.credit > 0 || paymentMethods.length === 0) ? [wallet] : [],
      wallet ? [REDEEM_VOUCHER] : [],
    ];
    const options = groups
      .filter((group) => group.length > 0)
      .flatMap((group, i) => [
        ...(i > 0 ? [divider] : []),
        ...group.map((method) => optionFor(method, wallet)),
      ]);
    const find = (id: string | undefined) => options.find(({ value }) => value !== null && value.id === id);
    const covered = wallet !== null && creditFor(offer, wallet) >= toCents(offer.price);
    this.paymentMethodOptions = options;
    this.paymentMethod =
      (chosenId === null ? null : find(chosenId)) ??
      (covered ? find(wallet.id) : null) ??
      find(defaultMethod?.id) ??
      (isPrimaryProfile ? null : options[0]) ??
      null;
  }

  clear(): void {
    this.paymentMethodOptions = [];
    this.paymentMethod = null;
  }
}

function pseudoMethod(id: string, title: string): TPaymentMethod {
  return set(new TPaymentMethod(null, id, title), { description: title });
}

function optionFor(value: TPaymentMethod, wallet: TWallet | null): PaymentOption {
  if (value !== wallet) return { label: value.description, value };
  return { label: `Use Wallet Credit: Balance ${Currencies.formatPrice(wallet.credit)}`, value };
}
