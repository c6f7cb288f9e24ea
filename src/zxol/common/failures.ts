import type { ServiceError } from "app/mvc/ServiceError";
import { isOf } from "zcore/Enum";
import { getReason, HttpStatusCode } from "zcore/net/HttpStatusCode";
import { LoaderErrorType } from "zloader/LoaderErrorType";

/** The title of an alert that says why the service has failed. Some failures come with a status that means success. */
export function failureTitle({ statusCode }: ServiceError): string {
  const status = statusCode ?? 0;
  return (status >= 400 && getReason(status)) || "Oops, something went wrong";
}

/**
 * Whether the service doesn't have what the request was about: another device may have taken it away before. Codes of
 * one digit are about who asks.
 */
export function isMissing({ statusCode, code }: ServiceError): boolean {
  return statusCode === HttpStatusCode.NOT_FOUND && code.length > 1;
}

/** What the service gives as the reason of a failure. Null where it gave none, and only the app knows why. */
export function saidByService({ message, raw }: ServiceError): string | null {
  const technical = typeof raw === "string" || isOf(LoaderErrorType, raw);
  return technical ? null : message || null;
}
