import { ValidationErrorParser } from "store/api/util/ValidationErrorParser";
import { expect, test } from "vitest";
import { DataForm } from "zui/input/DataForm";
import { FormBuilder } from "zui/input/FormBuilder";

test("marks the refused inputs, and names them by the form's labels", () => {
  const form = new DataForm();
  new FormBuilder()
    .build(form)
    .text("email", "Email")
    .validationLabel("E-mail in $&")
    .password("pin", "PIN")
    .text("name", "Name");
  const message = "Please enter your $1.";
  const errors = ["email", "pin", "country"].map((path) => ({ path, message }));
  expect(ValidationErrorParser.parse(errors, form)).toEqual([
    "Please enter your E-mail in $&.",
    "Please enter your PIN.",
    "Please enter your country.",
  ]);
  expect(form.inputs().map((input) => input.invalid)).toEqual([true, true, false]);
  expect(ValidationErrorParser.parse(null, form)).toHaveLength(1);
});
