import { report } from "zcore/report";
import type { Node } from "zui/core/Node";
import { Lib } from "zui/Lib";

/** A node validated this often in one pass runs in a circle, and goes on in the next frame. */
const MOST_ROUNDS = 100;
/** A parent validated this often no longer goes before each child: it waits, and hears of all of them together. */
const FEW_ROUNDS = 10;

/** Delivers the changes of all nodes together: once a frame, or at once when asked. */
export class Validator {
  /** Called when all changes are written: the one place to read the page's layout. May change more. */
  measure: (() => void) | null = null;

  private readonly waiting: Node[] = [];
  private next = 0;
  private circling: Node[] = [];
  private running = false;
  private scheduled = false;
  private pass = 0;

  /** Whether no pass is due. */
  get valid(): boolean {
    return !this.scheduled;
  }

  invalidate(node: Node): void {
    this.waiting.push(node);
    if (!this.running) this.delayValidation();
  }

  /** Delivers all changes, with those made meanwhile. A call from inside a running pass belongs to that pass. */
  validate(): void {
    const outermost = !this.running;
    if (outermost) this.pass++;
    this.running = true;
    do {
      while (this.next < this.waiting.length) this.deliver(this.waiting[this.next++]!);
      this.waiting.length = this.next = 0;
      this.measure?.();
    } while (this.waiting.length > 0);
    if (!outermost) return;
    this.running = this.scheduled = false;
    const { circling } = this;
    if (circling.length === 0) return;
    this.circling = [];
    for (const node of circling) this.invalidate(node);
  }

  delayValidation(): void {
    if (this.scheduled) return;
    this.scheduled = true;
    Lib.frameRendered.addOnce(this.run);
  }

  private readonly run = () => {
    this.validate();
  };

  private deliver(node: Node): void {
    const { leader } = node;
    if (leader && !leader.valid && leader.roundsIn(this.pass) < FEW_ROUNDS) this.deliver(leader);
    if (node.valid) return;
    if (node.countRound(this.pass) > MOST_ROUNDS) {
      this.circling.push(node);
      return;
    }
    try {
      node.validate();
    } catch (error) {
      report(error);
    }
  }
}
