import type { ServiceError } from "app/mvc/ServiceError";
import { isOf } from "zcore/Enum";
import { LoaderErrorType } from "zloader/LoaderErrorType";

/** What the service gives as the reason of a failure. Null where it gave none, and only the app knows why. */
export function saidByService({ message, raw }: ServiceError): string | null {
  const technical = typeof raw === "string" || isOf(LoaderErrorType, raw);
  return technical ? null : message || null;
}
