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
 * A request: its dispatch runs the command mapped to it and gives an answer of its own. The signals
 * `completed`, `failed` and `cancelled` here announce every answer, for models, trackers and views that
 * follow whoever asked.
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

  /** The answer of the dispatch that is running: the command takes it from here. */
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
    } finally {
      this.answering = outer;
    }
    return answer;
  }

  /** Answers from outside, as a prompt or start-up does: reaches every open answer. */
  complete(result: R): void {
    this.completed.dispatch(result);
    for (const answer of [...this.answers]) answer.completed.dispatch(result);
  }

  /** Cancels every open answer. */
  cancel(): void {
    for (const answer of [...this.answers]) answer.end();
    this.cancelled.dispatch();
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
