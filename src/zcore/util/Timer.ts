import { Signal0 } from "zsignal/Signal";

/** Where the ticks come from. */
export interface Clock {
  setInterval(tick: () => void, delay: number): number;
  clearInterval(id: number): void;
}

/** Ticks every `delay` milliseconds, and completes after `repeatCount` ticks where that is not 0. */
export class Timer {
  static clock: Clock = window;

  tickCount = 0;
  readonly ticked = new Signal0();
  readonly completed = new Signal0();
  private interval: number | null = null;

  constructor(
    public delay: number,
    public repeatCount = 0,
  ) {}

  /** Calls back once. Stopping the timer before cancels the call. */
  static runOnce(callback: () => void, delay: number): Timer {
    const timer = new Timer(delay, 1);
    timer.completed.addOnce(callback);
    timer.start();
    return timer;
  }

  get running(): boolean {
    return this.interval !== null;
  }

  start(): void {
    this.interval ??= Timer.clock.setInterval(() => this.tick(), Math.max(1, this.delay));
  }

  stop(): void {
    if (this.interval === null) return;
    Timer.clock.clearInterval(this.interval);
    this.interval = null;
  }

  reset(): void {
    this.stop();
    this.tickCount = 0;
  }

  private tick(): void {
    this.tickCount++;
    this.ticked.dispatch();
    if (this.repeatCount <= 0 || this.tickCount < this.repeatCount) return;
    this.stop();
    this.completed.dispatch();
  }
}
