import type { Display } from "zui/display/Display";

/** Taps within so many milliseconds and pixels of each other are one gesture. */
const GESTURE = { time: 400, distance: 24 };

/**
 * Drops taps that miss what they were meant for: the second half of a double tap, where the first half has brought
 * something else under the finger. A mouse clicks twice only where that is meant.
 */
export class QuickTaps {
  /** Whether the last press is such a miss, and presses nothing. */
  isMiss = false;
  private last: PointerEvent | null = null;
  /** Displays in which something has come or gone since the gesture began. */
  private readonly displaced = new Set<Display>();

  constructor(signal: AbortSignal) {
    // On the way down, since a select keeps the press to itself.
    window.addEventListener("pointerdown", (event) => event.isPrimary && this.judge(event), {
      signal,
      passive: true,
      capture: true,
    });
    // The browser clicks at the end of a touch, and would follow a link or open the keyboard.
    window.addEventListener("touchend", (event) => this.isMiss && event.preventDefault(), {
      signal,
      passive: false,
    });
  }

  displace(within: Display): void {
    this.displaced.add(within);
  }

  private judge(press: PointerEvent): void {
    if (!this.goesOn(press)) this.displaced.clear();
    this.last = press;
    this.isMiss = [...this.displaced].some(({ element }) => element.contains(press.target as Element));
  }

  /** Whether the press belongs to the gesture of the last one. */
  private goesOn({ pointerType, timeStamp, clientX, clientY }: PointerEvent): boolean {
    const { last } = this;
    if (!last || pointerType === "mouse" || timeStamp - last.timeStamp > GESTURE.time) return false;
    return Math.hypot(clientX - last.clientX, clientY - last.clientY) < GESTURE.distance;
  }
}
