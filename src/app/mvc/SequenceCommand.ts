import { ActionSequence } from "app/mvc/ActionSequence";
import { isProgressable } from "app/mvc/Progressable";
import { RequestCommand } from "app/mvc/RequestCommand";
import type { ServiceError } from "app/mvc/ServiceError";

/** Answers a request by running phases: with true once all are done, unless a subclass gives another result. */
export abstract class SequenceCommand<R = boolean> extends RequestCommand<R> {
  protected readonly sequence = new ActionSequence();

  /** The index of the phase that `execute` starts with. */
  protected get firstPhase(): number {
    return 0;
  }

  override execute(): void {
    const { sequence } = this;
    if (sequence.phaseCount === 0) this.populateSequence(sequence);
    sequence.phaseStarted = (index, name) => this.phaseStarted(index, name);
    sequence.completed = () => this.sequenceCompleted();
    sequence.failed = (phase, error) => this.sequenceFailed(phase, error);
    sequence.cancelled = () => this.sequenceCancelled();
    if (!this.cancelled) sequence.start(this.firstPhase);
  }

  protected override stop(): void {
    this.sequence.stop();
  }

  protected abstract populateSequence(sequence: ActionSequence): void;

  protected phaseStarted(count: number, info: string): void {
    const { signal, sequence } = this;
    if (isProgressable(signal))
      signal.progressed.dispatch({ count, percent: count / sequence.phaseCount, info });
  }

  protected sequenceCompleted(): void {
    this.answer?.complete(true as R);
  }

  /** Fails the answer. Even if nobody listens, no alert is shown. */
  protected sequenceFailed(_phase: string, error: ServiceError): void {
    this.answer?.fail(error);
  }

  /** Called when the request of a phase was cancelled from outside. */
  protected sequenceCancelled(): void {
    this.cancel();
  }
}
