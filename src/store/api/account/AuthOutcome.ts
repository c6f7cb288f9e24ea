import type { ServiceError } from "app/mvc/ServiceError";
import { Signal0, Signal1 } from "zsignal/Signal";

/** Tells an open sign-in, password or PIN prompt how its answer fared. */
export class AuthOutcome {
  readonly succeeded = new Signal0();
  /** The prompt stays open: its next answer is the next try. */
  readonly failed = new Signal1<ServiceError>();
  /** Nobody waits for the prompt any more: it has been closed, or may close. */
  readonly cancelled = new Signal0();

  removeAll(): void {
    this.succeeded.removeAll();
    this.failed.removeAll();
    this.cancelled.removeAll();
  }
}
