import {
  AcceptedCreditCardValidator,
  CardExpirationValidator,
  CardSecurityCodeValidator,
  CreditCardNumberValidator,
} from "store/account/common/CardValidators";
import { DayValidator } from "store/account/common/addBirthday";
import { ProfileInputMessages } from "store/account/common/ProfileInputMessages";
import { VoucherAlphanumericCodeValidator } from "store/account/common/VoucherAlphanumericCodeValidator";
import { SupportedCreditCards } from "store/api/commerce/SupportedCreditCards";
import { expect, test } from "vitest";

const VISA = "4111 1111 1111 1111";
const AMEX = "3782 822463 10005";

test.each([
  { number: VISA, wrong: false, refused: false },
  { number: "4111 1111 1111 1112", wrong: true, refused: false },
  { number: AMEX, wrong: false, refused: true },
  { number: "letters", wrong: true, refused: false },
  { number: "6011 1111 1111 1117", wrong: false, refused: true },
  { number: "0", wrong: false, refused: false },
  { number: null, wrong: false, refused: false },
])("card number $number", ({ number, wrong, refused }) => {
  expect(new CreditCardNumberValidator("typo").validate(number).isError).toBe(wrong);
  const accepted = new AcceptedCreditCardValidator("not taken", new SupportedCreditCards());
  expect(accepted.validate(number)).toEqual({ isError: refused, message: "not taken" });
});

/** A form that holds these values. */
const formOf = (values: Record<string, string | null>) => ({ getInputData: (path: string) => values[path] });

test.each([
  [VISA, "123", true],
  [VISA, "1234", false],
  [VISA, "12a", false],
  [AMEX, "1234", true],
  [AMEX, "123", false],
  [null, "12", true],
  [AMEX, "", true],
])("the security code of %s may be %s: %s", (number, code, passes) => {
  const validator = new CardSecurityCodeValidator(formOf({ number, code }), "number", "code", "");
  expect(validator.validate("ignored").isError).toBe(!passes);
});

test.each([
  ["02", "25", false],
  ["03", "25", true],
  ["01", "55", true],
  ["12", "56", false],
  ["12", "24", false],
  ["12", "00", false],
  ["", "24", true],
])("in March 2025 a card may run out in %s/%s: %s", (month, year, passes) => {
  const now = () => new Date(2025, 2, 31);
  const validator = new CardExpirationValidator(formOf({ month, year }), "month", "year", "", now);
  expect(validator.validate(null).isError).toBe(!passes);
});

const letters = "GOODFILMWITHMOREcorn";
const dashed = "GOOD-FILM-WITH-MORE-corn";

test.each([
  { groups: { count: 5 }, size: [20, 24], takes: [letters, dashed, "GOODFILM-WITHMORE-corn", ""] },
  {
    groups: { count: 5 },
    size: [20, 24],
    refuses: [`${dashed}-`, "GOOD--FILMWITHMOREcorn", "GOO-DFILMWITHMOREcorn"],
  },
  { groups: { count: 5, separatorRequired: true }, size: [24, 24], takes: [dashed], refuses: [letters] },
  { groups: { count: 1, length: 6 }, size: [6, 6], takes: ["abc123"], refuses: ["abc12", "abc1234"] },
  { groups: { count: 2, length: 1, separator: "." }, size: [2, 3], takes: ["a.b", "ab"], refuses: ["a-b"] },
])("a voucher of $groups", ({ groups, size, takes = [], refuses = [] }) => {
  const validator = new VoucherAlphanumericCodeValidator("", groups);
  expect([validator.minCharacters, validator.maxCharacters]).toEqual(size);
  expect(takes.filter((code) => validator.validate(code).isError)).toEqual([]);
  expect(refuses.filter((code) => !validator.validate(code).isError)).toEqual([]);
});

test("a voucher has at least one group", () => {
  expect(() => new VoucherAlphanumericCodeValidator("", { count: 0 })).toThrow("must be positive numbers");
});

test.each([
  ["31", "02", "2000", false],
  ["29", "2", "2000", true],
  ["29", "02", "2001", false],
  ["29", "02", "", true],
  ["31", "04", "", false],
  ["31", "13", "1990", true],
  ["32", "", "", false],
  ["0", "1", "1990", false],
])("a birthday on %s/%s/%s: %s", (day, month, year, passes) => {
  const validator = new DayValidator(formOf({ month, year }), "month", "year", "");
  expect(validator.validate(day).isError).toBe(!passes);
});

test("messages address the profile's owner, or tell somebody else about them", () => {
  expect(new ProfileInputMessages().detailsGroupLabel).toBe("Your details");
  const messages = new ProfileInputMessages("their");
  expect(messages.pinMatchMessage).toBe("Their pins do not match");
  expect(messages.dayRequiredMessage).toBe("Please enter the date of their birthday (DD)");
});
