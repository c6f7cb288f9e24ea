import type { Answer } from "app/mvc/Answer";
import { ResponderSignal } from "app/mvc/ResponderSignal";
import { Command } from "zmvc/impl/Command";

/** The work behind the answer to one dispatch of a request. */
export abstract class RequestCommand<R = void> extends Command {
  protected cancelled = false;
  /** Null if the signal is no request, so that no caller waits for a result. */
  protected answer: Answer<R> | null = null;

  /** Runs once the fields are injected. */
  init(): void {
    const { signal } = this;
    const answer = signal instanceof ResponderSignal ? (signal as ResponderSignal<never, R>).answering : null;
    if (!answer) return;
    this.answer = answer;
    answer.stop = () => this.cancel();
  }

  /** Ends the work, and cancels its answer. */
  cancel(): void {
    if (this.cancelled) return;
    this.cancelled = true;
    this.stop();
    this.answer?.cancel();
  }

  /** Stops what the command has begun. */
  protected stop(): void {}
}
