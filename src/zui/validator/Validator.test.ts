import { expect, test } from "vitest";
import { IntRangeValidator } from "zui/validator/IntRangeValidator";
import { MatchValidator } from "zui/validator/MatchValidator";
import { StringValidator } from "zui/validator/StringValidator";
import type { Validator } from "zui/validator/Validator";

const form = { getInputData: (path: string) => (path === "pin" ? "1234" : null) };

test.each<{ validator: Validator; takes: unknown[]; refuses: unknown[] }>([
  {
    validator: new IntRangeValidator(1, 31, "day"),
    takes: ["1", "31", "12.9", " 7 ", 31.9],
    refuses: ["0", "32", "abc", "", null, "7 or 8"],
  },
  {
    validator: new StringValidator(/^\d{4}$/, "four digits"),
    takes: ["", null, "0815", 4711],
    refuses: ["815", "08150", "null"],
  },
  { validator: new StringValidator(/\d/g, "a digit"), takes: ["a1", "a1"], refuses: ["a"] },
  { validator: new MatchValidator(form, "pin", "same"), takes: ["1234"], refuses: ["123", null] },
  { validator: new MatchValidator(form, "none", "same"), takes: [null], refuses: [""] },
])("$validator.message", ({ validator, takes, refuses }) => {
  const errors = (values: unknown[]) => values.map((value) => validator.validate(value).isError);
  expect(errors(takes)).not.toContain(true);
  expect(errors(refuses)).not.toContain(false);
});
