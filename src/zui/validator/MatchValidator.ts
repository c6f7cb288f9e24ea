import type { ValidationResult, Validator } from "zui/validator/Validator";

/** The part of a form that the validator reads. */
interface Form {
  getInputData(path: string): unknown;
}

/** Takes only what the form's input at the path holds, as in "Repeat your password". */
export class MatchValidator implements Validator {
  constructor(
    readonly form: Form,
    readonly path: string,
    public message: string,
  ) {}

  validate(value: unknown): ValidationResult {
    const other = this.form.getInputData(this.path);
    return { isError: (value ?? null) !== (other ?? null), message: this.message };
  }
}
