import { Node } from "zui/core/Node";
import { Lib } from "zui/Lib";

/** What the steps may take of a frame, in milliseconds: the last one begins within it. */
const SHARE = 4;
/** After the frame's changes have been written. */
const LAST = -1;

const unfinished = new Set<StepByStep>();

/** Whatever a step changes is written and measured at once: its time counts, and it shows in this very frame. */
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

/** Work that would hold up a frame, done in steps over the next ones. All who have such work share the time for it. */
export class StepByStep {
  /** Whether the next frame has yet to show what stood there before the steps. */
  waits = false;
  private left: (() => void)[] = [];

  /** Begins in the frame after the one that shows what is there now, and drops what is left of the steps before. */
  begin(steps: readonly (() => void)[]): void {
    this.left = [...steps];
    this.waits = !Lib.inFrame;
    if (unfinished.size === 0) Lib.frameRendered.addWithPriority(work, LAST);
    unfinished.add(this);
  }

  /** Does all that is left now. */
  finish(): void {
    while (this.next());
  }

  /** Leaves undone what is left. */
  stop(): void {
    this.left = [];
    this.next();
  }

  /** Does the next step, and answers whether there was one. */
  next(): boolean {
    const step = this.left.shift();
    if (step) step();
    else if (unfinished.delete(this) && unfinished.size === 0) Lib.frameRendered.remove(work);
    return step !== undefined;
  }
}
