/*
 * Keeps its own time and runs the intervals that fall due as `advance` moves it, in order of time
 * and without waiting.
 */
import type { Clock } from "zcore/util/Timer";

/** A clock that stands still until a test moves it on: `Timer.clock = new ManualClock()`. */
export class ManualClock implements Clock {
  private now = 0;
  private lastId = 0;
  private readonly intervals = new Map<number, { tick: () => void; delay: number; due: number }>();

  setInterval(tick: () => void, delay: number): number {
    this.intervals.set(++this.lastId, { tick, delay, due: this.now + delay });
    return this.lastId;
  }

  clearInterval(id: number): void {
    this.intervals.delete(id);
  }

  advance(milliseconds: number): void {
    const end = this.now + milliseconds;
    for (;;) {
      // Sorted anew each round, since a tick may add or clear intervals. Those due together run in
      // the order they were set.
      const [next] = [...this.intervals.values()].sort((a, b) => a.due - b.due);
      if (!next || next.due > end) break;
      this.now = next.due;
      // Moves on by the delay, which must be above zero for the loop to end.
      next.due += next.delay;
      next.tick();
    }
    this.now = end;
  }
}
