import { TWallet } from "store/api/commerce/TWallet";
import { afterEach, expect, test } from "vitest";
import { set } from "zcore/set";
import { PaymentLedger } from "zxol/commerce/PaymentLedger";

const NAME = "zxol.commerce.PaymentLedger";
const HOUR = 60 * 60 * 1000;

afterEach(() => localStorage.removeItem(NAME));

test("a payment is open for a day, and leaves nothing at the next start", () => {
  const ledger = new PaymentLedger();
  ledger.begin("payment", null);
  ledger.opened("payment", Date.now() - 23 * HOUR);
  expect(new PaymentLedger().isOpen("payment")).toBe(true);
  ledger.opened("payment", Date.now() - 25 * HOUR);
  expect(new PaymentLedger().isOpen("payment")).toBe(false);
  expect(localStorage.getItem(NAME)).toBeNull();
});

test("a ledger with broken entries still books payments", () => {
  const entries = [
    [1, 2],
    ["sent payment", Date.now()],
    ["booked wallet", null],
  ];
  localStorage.setItem(NAME, JSON.stringify(entries));
  const ledger = new PaymentLedger();
  const wallet = set(new TWallet(null, "wallet"), { credit: 5 });
  ledger.begin("payment", wallet);
  ledger.book("wallet", 1000);
  wallet.credit = 25;
  expect(ledger.getGain("payment", wallet)).toBe(1000);
});
