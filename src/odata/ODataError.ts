import { Exception } from "zcore/exception/Exception";

/** What a service says about a request that it refused. */
export interface ErrorRecord {
  readonly code: string;
  readonly message: { readonly value: string };
  /** What is wrong with the record that was sent, field by field. */
  readonly validationErrors?: readonly InvalidField[];
}

export interface InvalidField {
  readonly Property: string;
  readonly Rule: string;
  /** The limit or pattern of the rule. */
  readonly Value?: string;
}

/** The refusal of a service. */
export class ODataError extends Exception {
  readonly code: string;
  url: string | null = null;

  constructor(readonly raw: ErrorRecord) {
    super(raw.message.value);
    this.code = raw.code;
  }

  override toString(): string {
    return `${this.code}:${this.message}`;
  }
}
