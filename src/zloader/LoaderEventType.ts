import { enumeration, type EnumOf } from "zcore/Enum";
import type { LoaderErrorType } from "zloader/LoaderErrorType";
import type { Event } from "zsignal/EventSignal";

export const LoaderEventType = enumeration({
  Start: null,
  Cancel: null,
  Progress: null,
  Complete: null,
  Fail: (error: LoaderErrorType) => ({ error }),
});
export type LoaderEventType = EnumOf<typeof LoaderEventType>;

export type LoaderEvent = Event<LoaderEventType>;
