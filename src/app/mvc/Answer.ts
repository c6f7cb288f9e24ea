import type { Request } from "app/mvc/ResponderSignal";
import type { ServiceError } from "app/mvc/ServiceError";
import { Signal0, Signal1 } from "zsignal/Signal";

/** What one dispatch of a request is answered with. `ResponderSignal` tells how. */
export class Answer<R = unknown> {
  readonly completed = new Signal1<R>();
  readonly failed = new Signal1<ServiceError>();
  readonly cancelled = new Signal0();
  /** Follows each of the three, for whoever only waits for the end: a failure shows as if nobody listened. */
  readonly settled = new Signal0();

  /** Ends the work behind the answer. The command that does the work puts it in. */
  stop: (() => void) | null = null;
  /** Whether `dispatch` still runs, so that nobody can listen yet. */
  dispatching = true;

  /** Something has come, and nobody has asked for more. */
  private answered = false;
  private ended = false;

  constructor(private readonly request: Request<R>) {}

  /** Whether anybody, here or on the request, hears of a failure. */
  get hearsFailure(): boolean {
    return this.failed.numListeners > 0 || this.request.failed.numListeners > 0;
  }

  /** Calls back once, however the work ends first. A failure shows nowhere. */
  finally(done: () => void): void {
    let working = true;
    const end = () => {
      if (!working) return; // ended once more, after a retry
      working = false;
      done();
    };
    for (const signal of [this.completed, this.failed, this.cancelled]) signal.addOnce(end);
  }

  /** For what is good to have and no more: a failure shows nowhere. */
  ignoreFailure(): void {
    this.failed.add(() => undefined);
  }

  /** Its command's last word. */
  complete(result: R): void {
    this.conclude(this.request.completed, this.completed, result);
  }

  /** Its command's last word, unless that runs again. */
  fail(error: ServiceError): void {
    this.conclude(this.request.failed, this.failed, error);
  }

  /** Somebody else has answered. The command works on, and more may come. */
  receive(result: R): void {
    this.whenHeard(() => {
      if (this.ended) return;
      this.answered = true;
      this.completed.dispatch(result);
    });
  }

  /** Waits for more: the first answer was refused, or the command runs again. False once it was cancelled. */
  reopen(): boolean {
    if (this.ended) return false;
    this.answered = false;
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
      if (!this.answered) this.cancelled.dispatch();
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
