import { expect, test } from "vitest";
import { PaymentMethods } from "zxol/commerce/PaymentMethods";

test.each([
  [{ Description: "American Express ending in 1005" }, { title: "AmericanExpress" }],
  [{ Description: null }, { title: "Visa", description: "Visa ending in 4242" }],
  [{ Balance: "2.50" }, { title: "Wallet", description: "Wallet", credit: 2.5 }],
])("reads what to pay with from %o", (record, expected) => {
  expect(PaymentMethods.build({ Id: "1", ...record }, "Visa ending in 4242")).toMatchObject(expected);
});
