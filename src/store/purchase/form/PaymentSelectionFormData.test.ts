import { TCreditCard } from "store/api/commerce/TCreditCard";
import { TWallet } from "store/api/commerce/TWallet";
import { TOffer } from "store/api/item/offer/TOffer";
import { Currencies } from "store/api/util/Currencies";
import { PaymentSelectionFormData } from "store/purchase/form/PaymentSelectionFormData";
import { expect, onTestFinished, test } from "vitest";
import { set } from "zcore/set";

const card = (id: string) => set(new TCreditCard(null, id), { description: id });
const [visa, master] = [card("Visa"), card("Master")];
const wallet = (credit: number) => set(new TWallet(null, "wallet"), { credit });
const balance = (credit: string) => `Use Wallet Credit: Balance $${credit}`;

test.each([
  { about: "nothing saved", options: ["Add New Credit Card"], chosen: null },
  {
    about: "a default card before an empty wallet",
    cards: [visa, master],
    credit: 0,
    defaultMethod: visa,
    options: ["Add New Credit Card", "------", "Visa", "Master", "------", "Redeem Voucher"],
    chosen: "Visa",
  },
  {
    about: "a wallet that covers the price to the cent",
    cards: [visa],
    credit: 5,
    defaultMethod: visa,
    options: ["Add New Credit Card", "------", "Visa", "------", balance("5.00"), "------", "Redeem Voucher"],
    chosen: balance("5.00"),
  },
  {
    about: "a default card before a wallet in another currency",
    currency: "GBP",
    cards: [visa],
    credit: 5,
    defaultMethod: visa,
    options: ["Add New Credit Card", "------", "Visa", "------", balance("5.00"), "------", "Redeem Voucher"],
    chosen: "Visa",
  },
  {
    about: "another profile with its own wallet",
    isPrimaryProfile: false,
    credit: 2,
    options: [balance("2.00"), "------", "Redeem Voucher"],
    chosen: balance("2.00"),
  },
  {
    about: "what the user chose before the list came",
    cards: [visa, master],
    defaultMethod: visa,
    chosenId: "Master",
    options: ["Add New Credit Card", "------", "Visa", "Master"],
    chosen: "Master",
  },
])("offers $about", ({ isPrimaryProfile = true, cards = [], credit, defaultMethod = null, ...expected }) => {
  Currencies.defaultCode = "AUD";
  onTestFinished(() => void (Currencies.defaultCode = ""));
  const offer = set(new TOffer(), { price: 5, currency: expected.currency ?? "AUD" });
  const selection = new PaymentSelectionFormData();
  const means = { isPrimaryProfile, activeProfile: null, paymentMethods: cards, defaultMethod };
  const held = credit === undefined ? null : wallet(credit);
  selection.fill({ ...means, wallet: held }, offer, expected.chosenId);
  expect(selection.paymentMethodOptions.map(({ label }) => label)).toEqual(expected.options);
  expect(selection.paymentMethod?.label ?? null).toBe(expected.chosen);
});
