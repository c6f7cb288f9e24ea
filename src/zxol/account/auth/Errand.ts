import { ActionSequence, type Outcome } from "app/mvc/ActionSequence";
import type { ServiceError } from "app/mvc/ServiceError";
import { type Listener, Signal0, Signal1 } from "zsignal/Signal";
import type { Slot } from "zsignal/Slot";
import type { TokenModel } from "zxol/account/auth/TokenModel";
import type { TokenScope } from "zxol/account/auth/TokenScope";

/** Calls listeners in the order in which they came, so that the later of two requests has the last word. */
class Queue extends Signal1<unknown> {
  private place = 0;

  protected override registerListener(listener: Listener<[unknown]>, once = false): Slot<[unknown]> {
    return super.registerListener(listener, once, --this.place);
  }
}

export type AddPhases = (sequence: ActionSequence, errand: Errand) => void;

/** Gets a token, in phases. Several callers may wait for it. */
export class Errand implements Outcome {
  readonly completed = new Queue();
  readonly failed = new Signal1<ServiceError>();
  readonly cancelled = new Signal0();

  /** Asks the user where the service gives no token; null while no caller wants that. */
  obtain: AddPhases | null = null;

  private readonly sequence = new ActionSequence();
  private readonly holder: object;
  private over = false;

  /** `owner` holds the tokens of a user or profile: once they have gone, the errand is cancelled. */
  constructor(
    private readonly store: TokenModel,
    private readonly scope: TokenScope | null,
    private readonly ended: () => void,
    private readonly owner = store,
  ) {
    const { sequence } = this;
    this.holder = owner.holder;
    sequence.completed = () => this.end(() => this.completed.dispatch(null));
    sequence.failed = (_phase, error) => this.end(() => this.failed.dispatch(error));
    sequence.cancelled = () => this.end(() => this.cancelled.dispatch());
    // A PIN that is typed once another profile is active would bring the former one back.
    sequence.phaseStarted = () => {
      if (this.holder === owner.holder) return;
      sequence.stop();
      sequence.cancelled();
    };
  }

  start(addPhases: AddPhases): this {
    addPhases(this.sequence, this);
    this.sequence.start();
    return this;
  }

  brings(store: TokenModel, scope: TokenScope | null): boolean {
    return store === this.store && scope === this.scope && this.owner.holder === this.holder;
  }

  /** Cancels the errand when the last caller has given up. */
  cancel(): void {
    if (this.over || this.completed.numListeners > 0) return;
    this.sequence.stop();
    this.sequence.cancelled();
  }

  /** Announces the end a moment later, so that a caller who has just asked can listen first. */
  private end(tell: () => void): void {
    this.over = true;
    this.ended();
    queueMicrotask(tell);
  }
}
