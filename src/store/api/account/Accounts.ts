import type { AccountModel } from "store/api/account/AccountModel";
import type { TPaymentMethod } from "store/api/commerce/TPaymentMethod";
import type { TWallet } from "store/api/commerce/TWallet";

/** The active profile's means of payment: the account's, or only the profile's own wallet. */
export const Accounts = {
  getPaymentMethods(model: AccountModel): TPaymentMethod[] {
    return paysWithAccount(model) ? [...model.paymentMethods] : [];
  },

  getDefaultPaymentMethod(model: AccountModel): TPaymentMethod | null {
    return paysWithAccount(model) ? model.paymentMethodWithId(model.defaultPaymentMethodId) : null;
  },

  getWallet(model: AccountModel): TWallet | null {
    return paysWithAccount(model) ? model.wallet : (model.activeProfile?.wallet ?? null);
  },
};

function paysWithAccount(model: AccountModel): boolean {
  return model.isPrimaryProfileActive() || model.activeProfile?.useAccountPaymentMethods === true;
}
