import { ServiceError } from "app/mvc/ServiceError";
import { set } from "zcore/set";
import type { FieldMessage } from "zxol/common/ZxolValidation";

/** What the service refuses shows in the form that was sent, so no alert says it again. */
export function leaveToForm(error: ServiceError): ServiceError {
  const { raw, message, url, statusCode } = error;
  if (!Array.isArray(raw) || (raw as FieldMessage[]).some(({ critical }) => critical)) return error;
  return set(new ServiceError(ServiceError.IGNORE, message, url), { raw, statusCode });
}
