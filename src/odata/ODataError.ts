import { Exception } from "zcore/exception/Exception";
import type { LoaderErrorType } from "zloader/LoaderErrorType";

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

/** Whether the service itself has refused the request. Any other failure doesn't tell what the service has done. */
export function isRefusal(error: LoaderErrorType): boolean {
  return error.name === "Data" && error.data instanceof ODataError;
}
