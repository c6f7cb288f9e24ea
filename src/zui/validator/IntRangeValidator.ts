import type { ValidationResult, Validator } from "zui/validator/Validator";

/** Takes whole numbers from `min` to `max`, also as text. */
export class IntRangeValidator implements Validator {
  constructor(
    readonly min: number,
    readonly max: number,
    public message: string,
  ) {}

  validate(value: unknown): ValidationResult {
    const number = toInt(value);
    return { isError: !(number >= this.min && number <= this.max), message: this.message };
  }
}

/** Cut toward zero; what is no number counts as 0. */
function toInt(value: unknown): number {
  if (typeof value === "string" && !/^\s*[-+]?\d+(\.\d*)?\s*$/.test(value)) return 0;
  return Math.trunc(Number(value)) || 0;
}
