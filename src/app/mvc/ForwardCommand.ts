import type { Answer } from "app/mvc/Answer";
import { ServiceCommand } from "app/mvc/ServiceCommand";

/** Answers a request by another one. */
export abstract class ForwardCommand<R = void> extends ServiceCommand<R> {
  private forwarded: Answer<R> | null = null;

  override execute(): void {
    const answer = this.dispatchForwardSignal();
    this.forwarded = answer;
    if (!answer) return;
    answer.completed.addOnce((result) => this.forwardCompleted(result));
    answer.failed.addOnce((error) => this.failed(error));
    answer.cancelled.addOnce(() => this.cancel());
  }

  /** Answers with the other request's result. Subclasses may look at it first. */
  protected forwardCompleted(result: R): void {
    this.completed(result);
  }

  protected override stop(): void {
    super.stop();
    this.forwarded?.cancel();
  }

  /** Dispatches the other request. Without one the command waits until it is cancelled. */
  protected abstract dispatchForwardSignal(): Answer<R> | null;
}
