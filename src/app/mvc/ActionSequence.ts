import { Answer } from "app/mvc/Answer";
import { ServiceError } from "app/mvc/ServiceError";
import { Exception } from "zcore/exception/Exception";
import { report } from "zcore/report";
import type { Signal0, Signal1 } from "zsignal/Signal";
import type { Slot } from "zsignal/Slot";

/** What a phase waits for: the answer to its request, or any other object that tells how the phase ends. */
export interface Outcome<R = unknown> {
  readonly completed: Signal1<R>;
  readonly failed?: Signal1<ServiceError>;
  readonly cancelled?: Signal0;
  /** Called when the sequence stops before it has an outcome. */
  cancel?(): void;
}

export interface PhaseHandlers<R> {
  completed?: (result: R) => void;
  /** Returning true keeps the failure from ending the sequence, which then waits until it is started again. */
  failed?: (error: ServiceError) => boolean | void;
}

interface Phase extends PhaseHandlers<never> {
  readonly name: string;
  readonly action: () => Outcome | null | void;
  /** What the last run waited for. */
  outcome: Outcome | null;
}

const ignore = () => undefined;

/**
 * Runs named phases one after another. A phase does its work and returns what to wait for, usually the answer to a
 * request. A phase that returns nothing is over at once.
 *
 *     sequence.add("Loading account", () => this.getAccount.dispatch(), { completed: (account) => ... });
 *     sequence.add("Welcome", () => this.showWelcome());
 *     sequence.start();
 */
export class ActionSequence {
  // Callbacks for the owner of the sequence.
  started: () => void = ignore;
  phaseStarted: (index: number, name: string) => void = ignore;
  completed: () => void = ignore;
  failed: (phase: string, error: ServiceError) => void = ignore;
  cancelled: () => void = ignore;

  /** The phase that runs, or at which the sequence has stopped; -1 before the first start. */
  phase = -1;

  private readonly phases: Phase[] = [];
  private slots: Pick<Slot, "remove">[] = [];
  /** Counts the runs of phases, so that one which has stopped or restarted the sequence goes no further. */
  private run = 0;

  get phaseCount(): number {
    return this.phases.length;
  }

  /** Adds a phase at the end, or before the one at the index. */
  add<R>(
    name: string,
    action: () => Outcome<R> | null | void,
    handlers: PhaseHandlers<R> = {},
    index = this.phaseCount,
  ): void {
    this.phases.splice(index, 0, { name, action, ...handlers, outcome: null });
  }

  /** -1 for none. */
  indexOf(name: string): number {
    return this.phases.findIndex((phase) => phase.name === name);
  }

  phaseAt(index: number): string | null {
    return this.phases[index]?.name ?? null;
  }

  start(index = 0): void {
    this.stop();
    this.begin(index, true);
  }

  /** Waits again for the phase's former request, without a new one. Later phases run as usual. */
  softStart(index = 0): void {
    if (index === this.phase) this.release();
    else this.stop();
    this.begin(index, false);
  }

  /** Ends the running phase and its request, and calls nobody back. */
  stop(): void {
    this.release();
    this.phases[this.phase]?.outcome?.cancel?.();
  }

  /** Runs the phase before the current one again, and goes on from there. */
  retryPhase(): void {
    this.release();
    this.phase = Math.max(0, this.phase - 1);
    this.nextPhase(true);
  }

  private begin(index: number, act: boolean): void {
    this.phase = Math.max(0, index);
    this.started();
    this.nextPhase(act);
  }

  private nextPhase(act: boolean): void {
    const phase = this.phases[this.phase];
    if (!phase) {
      this.completed();
      return;
    }
    const run = ++this.run;
    this.phaseStarted(this.phase, phase.name);
    if (run !== this.run) return;
    if (act || !phase.outcome) {
      if (!this.attempt(phase, () => (phase.outcome = phase.action() ?? null))) return;
    } else if (phase.outcome instanceof Answer && !phase.outcome.reopen()) {
      this.phaseCancelled(); // the prompt was closed meanwhile
      return;
    }
    const { outcome } = phase;
    if (run !== this.run) outcome?.cancel?.();
    else if (outcome) this.wait(phase, outcome);
    else this.advance();
  }

  private wait(phase: Phase, outcome: Outcome): void {
    this.slots = [outcome.completed.add((result) => this.phaseComplete(phase, result))];
    if (outcome.failed) this.slots.push(outcome.failed.add((error) => this.phaseFailed(phase, error)));
    if (outcome.cancelled) this.slots.push(outcome.cancelled.add(() => this.phaseCancelled()));
  }

  private phaseComplete(phase: Phase, result: unknown): void {
    this.release();
    const { run } = this;
    const done = this.attempt(phase, () => phase.completed?.(result as never));
    if (done && run === this.run) this.advance();
  }

  private phaseFailed(phase: Phase, error: ServiceError): void {
    this.release();
    if (phase.failed?.(error) !== true) this.failed(phase.name, error);
  }

  private phaseCancelled(): void {
    this.stop();
    this.cancelled();
  }

  private advance(): void {
    this.phase++;
    this.nextPhase(true);
  }

  /** Does a phase's work. An error in it is reported like any other, and fails the phase. */
  private attempt(phase: Phase, work: () => void): boolean {
    try {
      work();
      return true;
    } catch (thrown) {
      report(thrown);
      const error = new ServiceError("0", `Sequence failed while ${phase.name}`);
      error.raw = Exception.getStackTrace(thrown);
      this.phaseFailed(phase, error);
      return false;
    }
  }

  private release(): void {
    this.run++;
    for (const slot of this.slots) slot.remove();
    this.slots = [];
  }
}
