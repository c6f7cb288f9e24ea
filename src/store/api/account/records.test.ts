import { AccountModel } from "store/api/account/AccountModel";
import { Accounts } from "store/api/account/Accounts";
import { TProfile } from "store/api/account/profile/TProfile";
import { TAccount } from "store/api/account/TAccount";
import { TAddress } from "store/api/account/TAddress";
import { CreditCardType, TCreditCard } from "store/api/commerce/TCreditCard";
import { TWallet } from "store/api/commerce/TWallet";
import { expect, test } from "vitest";
import { set } from "zcore/set";

test.each([
  ["Ann", "Lee", "Ann Lee"],
  [null, "Lee", "Lee"],
  ["Ann", null, "Ann"],
  [null, null, ""],
])("full name of %s and %s", (firstName, lastName, fullName) => {
  expect(set(new TProfile(), { firstName, lastName }).fullName).toBe(fullName);
});

test("a cloned address has a country of its own", () => {
  const address = new TAddress();
  const clone = address.clone();
  clone.country.code = "NZ";
  expect(address.country.code).toBe("");
});

test("announces each change of the active profile once, and keeps the primary one", () => {
  const model = new AccountModel();
  const seen: (TProfile | null)[] = [];
  model.profileActivated.add((profile) => seen.push(profile));
  const primary = new TProfile(null, "1");
  const child = new TProfile(null, "2");
  model.account = set(new TAccount(), { profile: primary });
  model.inactiveProfiles = [primary, child];

  model.activeProfile = TProfile.PENDING;
  model.activeProfile = child;
  model.activeProfile = child;
  expect(seen).toEqual([TProfile.PENDING, child]);
  expect(() => model.removeProfile(child)).toThrow("You cannot remove the active profile");
  expect(() => model.removeProfile(primary)).toThrow("You cannot remove the primary profile");
  expect(model.inactiveProfiles).toHaveLength(2);
});

test("a profile without the account's means pays from its own wallet alone", () => {
  const model = new AccountModel();
  const primary = new TProfile(null, "1");
  const child = set(new TProfile(null, "2"), { wallet: new TWallet(null, "own") });
  const card = new TCreditCard(null, "card", CreditCardType.Visa);
  Object.assign(model, { account: set(new TAccount(), { profile: primary }) });
  Object.assign(model, { wallet: new TWallet(null, "shared"), defaultPaymentMethodId: "card" });
  model.addPaymentMethod(card);

  const means = () => [
    Accounts.getWallet(model)?.id,
    Accounts.getDefaultPaymentMethod(model)?.id,
    Accounts.getPaymentMethods(model).length,
  ];
  model.activeProfile = child;
  expect(means()).toEqual(["own", undefined, 0]);
  child.useAccountPaymentMethods = true;
  expect(means()).toEqual(["shared", "card", 1]);
  child.useAccountPaymentMethods = false;
  model.activeProfile = primary;
  expect(means()).toEqual(["shared", "card", 1]);
});
