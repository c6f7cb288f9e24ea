import type { Request } from "app/mvc/ResponderSignal";
import type { ServiceError } from "app/mvc/ServiceError";
import { Signal0, Signal1 } from "zsignal/Signal";

/** The answer to one dispatch of a request. `ResponderSignal` explains it. */
export class Answer<R = unknown> {
  readonly completed = new Signal1<R>();
  readonly failed = new Signal1<ServiceError>();
  readonly cancelled = new Signal0();
  /** Dispatched after each of the three. Listening here alone doesn't keep a failure from raising an alert. */
  readonly settled = new Signal0();

  /** Ends the work behind the answer. Set by the command that does the work. */
  stop: (() => void) | null = null;
  /** Whether `dispatch` still runs, so that nobody can listen yet. */
  dispatching = true;

  private ended = false;

  constructor(private readonly request: Request<R>) {}

  /** Whether the answer or its request has listeners for a failure. */
  get hearsFailure(): boolean {
    return this.failed.numListeners > 0 || this.request.failed.numListeners > 0;
  }

  /** Calls back once, when the work first ends, however it ends. A failure raises no alert. */
  finally(done: () => void): void {
    let working = true;
    const end = () => {
      if (!working) return; // ended once more, after a retry
      working = false;
      done();
    };
    for (const signal of [this.completed, this.failed, this.cancelled]) signal.addOnce(end);
  }

  /** Keeps a failure from raising an alert, for a request that the app can do without. */
  ignoreFailure(): void {
    this.failed.add(() => undefined);
  }

  /** Ends the answer with its command's result. */
  complete(result: R): void {
    this.conclude(this.request.completed, this.completed, result);
  }

  /** Ends the answer with its command's failure, unless the command runs again. */
  fail(error: ServiceError): void {
    this.conclude(this.request.failed, this.failed, error);
  }

  /** Takes a result from outside, say from a prompt. The command works on, and further results may come. */
  receive(result: R): void {
    this.whenHeard(() => {
      if (!this.ended) this.completed.dispatch(result);
    });
  }

  /** Waits for another result, after a refused one or for a retry. False once the answer was cancelled. */
  reopen(): boolean {
    if (this.ended) return false;
    this.request.answers.add(this);
    return true;
  }

  /** Ends the work behind this answer; other dispatches of the request go on. */
  cancel(): void {
    this.ended = true;
    if (!this.request.answers.delete(this)) return;
    this.stop?.();
    this.whenHeard(() => {
      this.request.cancelled.dispatch();
      this.cancelled.dispatch();
      this.settled.dispatch();
    });
  }

  private conclude<T>(everybody: Signal1<T>, asker: Signal1<T>, outcome: T): void {
    this.whenHeard(() => {
      if (this.ended) return;
      this.request.answers.delete(this);
      try {
        everybody.dispatch(outcome);
      } finally {
        asker.dispatch(outcome);
        this.settled.dispatch();
      }
    });
  }

  private whenHeard(tell: () => void): void {
    if (this.dispatching) queueMicrotask(tell);
    else tell();
  }
}
