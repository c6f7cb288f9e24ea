import { StringValidator } from "zui/validator/StringValidator";

/** What every form asks of an address, a password and a PIN. */
export const validEmail = new StringValidator(/^\S+@\S+$/, "Please enter a valid email address");
export const longPassword = new StringValidator(
  /^.{6,}$/,
  "Your password needs to be at least 6 characters long",
);
export const fourDigits = new StringValidator(/^\d{4}$/, "Please enter a 4 digit (numeric) PIN");
