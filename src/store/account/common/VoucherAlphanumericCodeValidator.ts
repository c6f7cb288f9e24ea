import { ArgumentException } from "zcore/exception/Exception";
import type { ValidationResult, Validator } from "zui/validator/Validator";

interface Groups {
  readonly count?: number;
  readonly length?: number;
  readonly separator?: string;
  /** Whether the code needs all its separators. By default the user may leave out some or all. */
  readonly separatorRequired?: boolean;
}

/** Takes codes such as "GOOD-FILM-WITH-MORE-CORN": groups of letters and digits. */
export class VoucherAlphanumericCodeValidator implements Validator {
  readonly minCharacters: number;
  readonly maxCharacters: number;
  private readonly regex: RegExp;

  constructor(
    public message: string,
    { count = 4, length = 4, separator = "-", separatorRequired = false }: Groups = {},
  ) {
    if (count < 1 || length < 1)
      throw new ArgumentException(
        "Both `numCharacterGroups` and `numCharactersPerGroup` must be positive numbers.",
      );
    const required = separatorRequired && separator !== "";
    this.maxCharacters = count * length + count - 1;
    this.minCharacters = required ? this.maxCharacters : count * length;
    const between = separator && `(?:${separator.replace(/\W/g, "\\$&")})${required ? "" : "?"}`;
    this.regex = new RegExp(`^${Array<string>(count).fill(`\\w{${length}}`).join(between)}$`);
  }

  validate(value: unknown): ValidationResult {
    const code = [value].join();
    return { isError: code !== "" && !this.regex.test(code), message: this.message };
  }
}
