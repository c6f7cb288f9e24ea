import type { ServiceError } from "app/mvc/ServiceError";
import { getReason } from "zcore/net/HttpStatusCode";

/** The title of an alert that says why the service has failed. Some failures come with a status that means success. */
export function failureTitle({ statusCode }: ServiceError): string {
  const status = statusCode ?? 0;
  return (status >= 400 && getReason(status)) || "Oops, something went wrong";
}
