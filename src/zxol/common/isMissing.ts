import type { ServiceError } from "app/mvc/ServiceError";
import { HttpStatusCode } from "zcore/net/HttpStatusCode";

/**
 * Whether the service doesn't have what the request was about: another device may have taken it away before. Codes of
 * one digit are about who asks.
 */
export function isMissing({ statusCode, code }: ServiceError): boolean {
  return statusCode === HttpStatusCode.NOT_FOUND && code.length > 1;
}
