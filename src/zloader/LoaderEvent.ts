import { enumeration, type EnumOf } from "zcore/Enum";
import type { Event } from "zsignal/EventSignal";

export const LoaderErrorType = enumeration({
  /** No connection, or the server answered with an error. */
  IO: (message: string) => ({ message }),
  /** The request could not be sent. */
  Security: (message: string) => ({ message }),
  /** The content could not be parsed. */
  Format: (message: string) => ({ message }),
  /** The parsed content could not be made use of. */
  Data: (message: string, data: unknown) => ({ message, data }),
});
export type LoaderErrorType = EnumOf<typeof LoaderErrorType>;

export const LoaderEventType = enumeration({
  Start: null,
  Cancel: null,
  Progress: null,
  Complete: null,
  Fail: (error: LoaderErrorType) => ({ error }),
});
export type LoaderEventType = EnumOf<typeof LoaderEventType>;

export type LoaderEvent = Event<LoaderEventType>;
