import type { ServiceError } from "app/mvc/ServiceError";
import { Signal0, Signal1 } from "zsignal/Signal";

/** Tells an open sign-in, password or PIN prompt what has become of its answer. */
export class AuthOutcome {
  readonly succeeded = new Signal0();
  /** The answer was wrong. The prompt stays open for another try. */
  readonly failed = new Signal1<ServiceError>();
  /** The answer isn't needed any more. The prompt closes, if the user hasn't closed it already. */
  readonly cancelled = new Signal0();

  removeAll(): void {
    this.succeeded.removeAll();
    this.failed.removeAll();
    this.cancelled.removeAll();
  }
}
