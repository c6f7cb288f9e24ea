import { Node } from "zui/core/Node";
import { Lib } from "zui/Lib";

/** Milliseconds of a frame for the steps: the last of them may run longer. */
const SHARE = 4;
/** Priority after the listener that writes the frame's changes. */
const LAST = -1;

const unfinished = new Set<StepByStep>();

/**
 * Does steps until their share of the frame is used up. The changes of each are written and measured at once: that
 * time counts, too, and they show in this very frame.
 */
function work(): void {
  const end = performance.now() + SHARE;
  for (const steps of unfinished) {
    if (steps.waits) {
      steps.waits = false;
      continue;
    }
    while (steps.next()) {
      Node.validator.validate();
      if (performance.now() >= end) return;
    }
  }
}

/** Splits work that would hold up a frame into steps over the next ones. All such work shares the time for it. */
export class StepByStep {
  /** Whether the steps wait for a frame that shows the state before them. */
  waits = false;
  private left: (() => void)[] = [];

  /** Begins the steps after a frame that shows the present state, and drops those left from before. */
  begin(steps: readonly (() => void)[]): void {
    this.left = [...steps];
    this.waits = !Lib.inFrame;
    if (unfinished.size === 0) Lib.frameRendered.addWithPriority(work, LAST);
    unfinished.add(this);
  }

  /** Does all steps that are left. */
  finish(): void {
    while (this.next());
  }

  /** Drops the steps that are left. */
  stop(): void {
    this.left = [];
    this.next();
  }

  /** Does the next step, or ends the work if none is left. Returns whether there was one. */
  next(): boolean {
    const step = this.left.shift();
    if (step) step();
    else if (unfinished.delete(this) && unfinished.size === 0) Lib.frameRendered.remove(work);
    return step !== undefined;
  }
}
