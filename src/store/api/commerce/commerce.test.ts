import { CreditCards } from "store/api/commerce/CreditCards";
import { PurchaseRequestBuilder } from "store/api/commerce/PurchaseRequest";
import { TCreditCard } from "store/api/commerce/TCreditCard";
import { TWallet } from "store/api/commerce/TWallet";
import { TOffer } from "store/api/item/offer/TOffer";
import { OfferOwnership } from "store/api/item/offer/TOfferRights";
import { TItem } from "store/api/item/TItem";
import { Currencies } from "store/api/util/Currencies";
import { expect, onTestFinished, test } from "vitest";
import { set } from "zcore/set";

const card = new TCreditCard(null, "card");

test.each([
  {
    price: 10,
    credit: 4,
    card,
    paid: [
      ["wallet", 4],
      ["card", 6],
    ],
  },
  { price: 10, credit: 15, card, paid: [["wallet", 10]] },
  { price: 10, credit: 15, currency: "GBP", card, paid: [["card", 10]] },
  { price: 10, credit: 0, card, paid: [["card", 10]] },
  {
    price: 9.99,
    credit: 0.54,
    card,
    paid: [
      ["wallet", 0.54],
      ["card", 9.45],
    ],
  },
  { price: 0, credit: 0, card: null, paid: [["wallet", 0]] },
  { price: 0, credit: null, card: null, paid: [[undefined, 0]] },
  { price: 10, credit: null, card: null, paid: [] },
])("pays $price with $credit in the wallet", ({ price, credit, currency = "AUD", card, paid }) => {
  Currencies.defaultCode = "AUD";
  onTestFinished(() => void (Currencies.defaultCode = ""));
  const offer = set(new TOffer(), { price, currency, ownership: OfferOwnership.Rent });
  const wallet = credit === null ? null : set(new TWallet(null, "wallet"), { credit });
  const request = PurchaseRequestBuilder.build(TItem.NULL, offer, card, wallet);
  expect(request.purchasePayments.map((payment) => [payment.paymentMethod?.id, payment.amount])).toEqual(
    paid,
  );
});

test.each([
  ["4111 1111 1111 1111", "Visa", true],
  ["4111-1111-1111-1112", "Visa", false],
  ["3782 822463 10005", "AmericanExpress", true],
  ["5555555555554444", "MasterCard", true],
  ["2221 0000 0000 0009", "MasterCard", true],
  ["2720 9999", "MasterCard", false],
  ["2220", "Other", true],
  ["2721", "Other", false],
  ["56", "Other", false],
  ["5", "Other", false],
  ["", "Other", false],
])("card number %s is %s, valid: %s", (number, type, valid) => {
  expect(CreditCards.detectType(number).name).toBe(type);
  expect(CreditCards.isValid(number)).toBe(valid);
});
