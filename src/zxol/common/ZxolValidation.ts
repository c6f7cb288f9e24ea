import { ServiceError } from "app/mvc/ServiceError";
import type { ErrorRecord, InvalidField } from "odata/ODataError";
import type { FieldMessage as FormMessage } from "store/api/util/ValidationErrorParser";
import { FormatException } from "zcore/exception/Exception";
import { need } from "zinject/need";
import type { HttpLoader } from "zloader/HttpLoader";
import { Connectivity } from "zxol/device/Connectivity";

export interface FieldMessage extends FormMessage {
  /** Whether the user has to be signed out. */
  readonly critical?: boolean;
}

/** Gives a better message than the usual one for a broken rule, or null. */
export type ValidationModifier = (rule: string, path: string, value: string) => FieldMessage | null;

/** A failed request. Its content is the service's record of the failure, where there is one. */
export type FailedLoader = Pick<HttpLoader<unknown>, "url" | "statusCode" | "content">;

const denied: Partial<Record<number, string>> = {
  1: "The provided Token has expired.",
  2: "Your $who has been locked.",
  3: "Your $who has been disabled.",
  6: "You do not have permission to access this.",
  7: "You do not have permission to access this.",
  8: "Your account requires activation. Please check your inbox for your confirmation email.",
  3001: "You don't have rights to play this title",
  3002: "This title cannot be accessed from your location",
  3003: "You've reached your maximum simultaneous streams of this title",
  3004: "You've reached the maximum times you can play this title",
  3005: "You've reached the maximum times you can download this title",
  3006: "There was an issue authorizing this device for playback",
  8007: "Your rights to play this title have expired",
  8008: "Your playback session has expired. Please restart playback.",
  8009: "This title has no file available for playback",
};

/** The messages for the service's codes, by the status of the answer. Other codes show the service's own words. */
const messages: Partial<Record<number, typeof denied>> = {
  400: { 700: "Purchase Cancelled. You already have rights to this title." },
  401: {
    1: "You do not have permission to do this.",
    2: "You do not have permission to do this.",
    3: "You do not have permission to do this.",
    4: "Incorrect account details.",
  },
  403: denied,
  404: denied,
  500: {
    1: "Commerce Error",
    2: "Payment Rejected",
    3: "Card Expired",
    4: "Invalid Card Number",
    5: "Insufficient Funds",
    6: "Invalid Account Type",
    7: "CVV Validation Error",
    8: "PIN Tries Exceeded",
    2001: "Invalid Voucher Code",
    2002: "This Voucher has already been redeemed",
    2003: "This Voucher has expired",
    2004: "Invalid Voucher Code",
    2005: "Invalid Voucher Code",
    2106: "This Voucher is not available in your region/currency.",
    2107: "Wallet Error",
  },
};

/** The alerts for refused payments, by the service's code for them. */
const paymentAlerts: Partial<Record<string, string>> = {
  1: "3001",
  2: "3004",
  3: "3005",
  4: "3006",
  5: "3007",
  6: "3008",
  7: "3009",
  8: "3010",
};

/** Turns the service's refusals into what a form or an alert can show. */
export class ZxolValidation {
  /** The code of every failure without a network. */
  static readonly OFFLINE = "903";

  private readonly connectivity = need(Connectivity);

  /**
   * Reads a failure, with its messages in `raw`; null if there is no better message than that it failed. `properties`
   * names the form's fields by the service's.
   */
  parse(
    properties: Readonly<Record<string, string>>,
    loader: FailedLoader,
    isAccountActive: boolean,
    modifiers: readonly ValidationModifier[] = [],
  ): ServiceError | null {
    if (!this.connectivity.isOnline) return new ServiceError(ZxolValidation.OFFLINE, "");
    const { content, statusCode, url } = loader;
    if (content == null || typeof content === "string") return null;
    if (!isErrorRecord(content)) throw new FormatException("The service did not say why it refused.");

    const { code, message, validationErrors } = content;
    const general = this.parseHttpStatusCode(loader, isAccountActive);
    const raw = validationErrors?.length
      ? validationErrors.map((field) => messageFor(field, properties, modifiers))
      : general && [general];
    if (!raw) return null;
    const said = raw.length === 1 ? raw[0]!.message : message.value;
    const error = new ServiceError((statusCode === 500 && paymentAlerts[code]) || code, said, url);
    error.statusCode = statusCode;
    error.raw = raw;
    return error;
  }

  /** The message for a status and a code of the service. Both may be given, where the loader doesn't know them. */
  parseHttpStatusCode(
    { content, statusCode }: FailedLoader,
    isAccountActive: boolean,
    code: number | null = isErrorRecord(content) ? Number.parseInt(content.code, 10) : null,
    status = statusCode ?? 0,
  ): FieldMessage | null {
    const known = messages[status];
    if (!known || code === null) return null;
    const said = known[code] ?? (isErrorRecord(content) ? content.message.value : "");
    if (!said) return null;
    const message = said.replace("$who", isAccountActive ? "profile" : "account").replace(/\.?$/, ".");
    const closed = known === denied && !isAccountActive && (code === 2 || code === 3);
    return closed || (status === 401 && code === 2) ? { message, critical: true } : { message };
  }
}

function isErrorRecord(content: unknown): content is ErrorRecord {
  const { message } = (content ?? {}) as Partial<ErrorRecord>;
  return typeof message === "object" && "value" in message;
}

function messageFor(
  { Property, Rule, Value = "" }: InvalidField,
  properties: Readonly<Record<string, string>>,
  modifiers: readonly ValidationModifier[],
): FieldMessage {
  const path = properties[Property] ?? Property;
  for (const modify of modifiers) {
    const message = modify(Rule, path, Value);
    if (message) return message;
  }
  return { path, message: usualMessage(Rule, path, Value) };
}

function usualMessage(rule: string, path: string, value: string): string {
  switch (rule) {
    case "IsRequired":
      return "Please enter your $1.";
    case "MustBeUnique":
      return path === "email" ? "An account with this $1 already exists." : "This $1 already exists.";
    case "MinCount":
      return `$1 requires at least ${value} selection.`;
    case "MaxCount":
      return `$1 must not exceed ${value} selections.`;
    case "MinValue":
      return `$1 must be greater than or equal to ${value}.`;
    case "MaxValue":
      return `$1 must be less than or equal to ${value}.`;
    case "MinLength":
      return `$1 must be at least ${value} characters.`;
    case "MaxLength":
      return `$1 must not exceed ${value} characters.`;
    default:
      return "Invalid value provided for $1";
  }
}
