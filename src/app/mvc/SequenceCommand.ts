import { ActionSequence } from "app/mvc/ActionSequence";
import { isProgressable } from "app/mvc/Progressable";
import { RequestCommand } from "app/mvc/RequestCommand";
import type { ServiceError } from "app/mvc/ServiceError";

/** Answers a request by running phases: with true once all are done, unless a subclass has something better. */
export abstract class SequenceCommand<R = boolean> extends RequestCommand<R> {
  protected readonly sequence = new ActionSequence();

  /** Where `execute` begins. */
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

  /** Shows nothing, whether or not anybody listens. */
  protected sequenceFailed(_phase: string, error: ServiceError): void {
    this.answer?.fail(error);
  }

  /** Somebody else has cancelled the request of a phase. */
  protected sequenceCancelled(): void {
    this.cancel();
  }
}
