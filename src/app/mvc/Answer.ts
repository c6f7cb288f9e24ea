import type { Request } from "app/mvc/ResponderSignal";
import type { ServiceError } from "app/mvc/ServiceError";
import { Signal0, Signal1 } from "zsignal/Signal";

/**
 * What one dispatch of a request is answered with. Whoever waits for something it asked for listens here.
 *
 * An answer is no promise: after "Retry" it may complete although it has failed, and a request for
 * credentials completes once for each try. It is open until the work behind it ends or it is cancelled.
 */
export class Answer<R = unknown> {
  readonly completed = new Signal1<R>();
  readonly failed = new Signal1<ServiceError>();
  readonly cancelled = new Signal0();

  /** Ends the work behind the answer; set by the command that does it. */
  stop: (() => void) | null = null;

  constructor(private readonly request: Request<R>) {}

  /** Whether anybody, here or on the request, hears of a failure. */
  get hearsFailure(): boolean {
    return this.failed.numListeners > 0 || this.request.failed.numListeners > 0;
  }

  complete(result: R): void {
    this.request.completed.dispatch(result);
    this.completed.dispatch(result);
  }

  fail(error: ServiceError): void {
    this.request.failed.dispatch(error);
    this.failed.dispatch(error);
  }

  /** Ends this answer's own work; other dispatches of the request go on. */
  cancel(): void {
    if (this.end()) this.request.cancelled.dispatch();
  }

  /** Forgets the answer without a word. */
  close(): void {
    this.request.answers.delete(this);
    this.stop = null;
  }

  /** Cancels without announcing it on the request; answers whether the answer was still open. */
  end(): boolean {
    if (!this.request.answers.has(this)) return false;
    const { stop } = this;
    this.close();
    stop?.();
    this.cancelled.dispatch();
    return true;
  }
}
