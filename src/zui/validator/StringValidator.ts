import type { ValidationResult, Validator } from "zui/validator/Validator";

/** Takes the empty text, and every text in which the pattern finds something. */
export class StringValidator implements Validator {
  constructor(
    readonly regex: RegExp,
    public message: string,
  ) {}

  validate(value: unknown): ValidationResult {
    const text = [value].join(); // an empty text for null
    return { isError: text !== "" && text.search(this.regex) < 0, message: this.message };
  }
}
