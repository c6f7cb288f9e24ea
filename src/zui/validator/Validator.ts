export interface ValidationResult {
  readonly isError: boolean;
  readonly message: string;
}

/** A check of an input's value. Its message is in every result, also in a good one. */
export interface Validator {
  message: string;
  validate(value: unknown): ValidationResult;
}
