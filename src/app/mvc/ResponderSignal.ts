import { Answer } from "app/mvc/Answer";
import type { ServiceError } from "app/mvc/ServiceError";
import type { Token } from "zcore/Type";
import { Signal, Signal0, Signal1 } from "zsignal/Signal";

/** A request as its answers see it. */
export interface Request<R> {
  readonly completed: Signal1<R>;
  readonly failed: Signal1<ServiceError>;
  readonly cancelled: Signal0;
  readonly answers: Set<Answer<R>>;
}

/**
 * A request: each dispatch runs the command mapped to it and gives an answer of its own.
 *
 *     const answer = this.loadPage.dispatch(ref);
 *     answer.completed.addOnce((page) => this.show(page));
 *     answer.failed.addOnce((error) => this.showError(error));
 *     ...
 *     answer.cancel(); // this load alone
 *
 * The caller listens to its own answer, so two requests of one class under way never take each other's results.
 * `completed`, `failed` and `cancelled` of the request announce all answers, for models, trackers and views that
 * follow every caller. Nothing is answered before the caller has had the time to listen.
 *
 * An answer is no promise. A command that failed may run again ("Retry") and complete after all. And some requests
 * are answered from outside, by a prompt: `getCredentials.complete(credentials)` reaches every open answer, and
 * these stay open. Their commands go on with the credentials. Where the service refuses them, they `reopen` the answer
 * and wait for the next try.
 */
export abstract class ResponderSignal<A extends readonly unknown[] = readonly unknown[], R = unknown>
  extends Signal<A>
  implements Request<R>
{
  readonly completed = new Signal1<R>();
  readonly failed = new Signal1<ServiceError>();
  readonly cancelled = new Signal0();

  /** The open answers. */
  readonly answers = new Set<Answer<R>>();

  /** The answer of the dispatch that is running: its command takes it from here. */
  answering: Answer<R> | null = null;

  /** Whether a new dispatch ends the earlier ones, so that only the newest answers. */
  cancelBeforeDispatch = false;

  override dispatch(...values: A): Answer<R> {
    if (this.cancelBeforeDispatch && this.answers.size > 0) this.cancel();
    const answer = new Answer<R>(this);
    const outer = this.answering;
    this.answers.add(answer);
    this.answering = answer;
    try {
      super.dispatch(...values);
    } catch (error) {
      this.answers.delete(answer);
      throw error;
    } finally {
      this.answering = outer;
      answer.dispatching = false;
    }
    return answer;
  }

  /** Gives a result to every open answer from outside its command, as a prompt or start-up does. */
  complete(result: R): void {
    this.completed.dispatch(result);
    for (const answer of [...this.answers]) answer.receive(result);
  }

  /** Cancels every open answer. The request's own `cancelled` is dispatched even when there is none. */
  cancel(): void {
    const open = [...this.answers];
    if (open.length === 0) this.cancelled.dispatch();
    for (const answer of open) answer.cancel();
  }

  override removeAll(): void {
    super.removeAll();
    this.completed.removeAll();
    this.failed.removeAll();
    this.cancelled.removeAll();
  }
}

export class ResponderSignal0<R = unknown> extends ResponderSignal<[], R> {}

export class ResponderSignal1<T, R = unknown> extends ResponderSignal<[T], R> {
  constructor(valueClass: Token<T> | null = null) {
    super([valueClass]);
  }
}

export class ResponderSignal2<T, U, R = unknown> extends ResponderSignal<[T, U], R> {
  constructor(first: Token<T> | null = null, second: Token<U> | null = null) {
    super([first, second]);
  }
}
