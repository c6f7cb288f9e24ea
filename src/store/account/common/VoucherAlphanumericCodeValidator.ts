import { ArgumentException } from "zcore/exception/Exception";
import { StringValidator } from "zui/validator/StringValidator";

interface Groups {
  readonly count?: number;
  readonly length?: number;
  readonly separator?: string;
  /** Whether the code needs all its separators. By default the user may leave out some or all. */
  readonly separatorRequired?: boolean;
}

/** Takes codes such as "GOOD-FILM-WITH-MORE-CORN": groups of letters and digits. */
export class VoucherAlphanumericCodeValidator extends StringValidator {
  readonly minCharacters: number;
  readonly maxCharacters: number;

  constructor(
    message: string,
    { count = 4, length = 4, separator = "-", separatorRequired = false }: Groups = {},
  ) {
    if (count < 1 || length < 1)
      throw new ArgumentException(
        "Both `numCharacterGroups` and `numCharactersPerGroup` must be positive numbers.",
      );
    const required = separatorRequired && separator !== "";
    const between = separator && `(?:${separator.replace(/\W/g, "\\$&")})${required ? "" : "?"}`;
    super(new RegExp(`^${Array<string>(count).fill(`\\w{${length}}`).join(between)}$`), message);
    this.maxCharacters = count * length + count - 1;
    this.minCharacters = required ? this.maxCharacters : count * length;
  }
}
