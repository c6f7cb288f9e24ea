import type { CDPSession, Page } from "playwright-core";

interface Point {
  x: number;
  y: number;
}

/** A finger on a page's touch screen. */
export class Finger {
  private place: Point = { x: 0, y: 0 };

  constructor(
    readonly page: Page,
    private readonly protocol: CDPSession,
  ) {}

  async press(at: Point) {
    this.place = at;
    await this.touch("touchStart", [at]);
  }

  /** Moves the finger evenly, a step for each frame. */
  async moveTo(to: Point, ms = 200) {
    const from = this.place;
    const start = performance.now();
    const steps = Math.max(1, Math.round(ms / 16));
    for (let step = 1; step <= steps; step++) {
      await this.page.waitForTimeout(Math.max(0, start + (ms * step) / steps - performance.now()));
      const part = step / steps;
      this.place = { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part };
      await this.touch("touchMove", [this.place]);
    }
  }

  async lift() {
    await this.touch("touchEnd", []);
  }

  async swipe(from: Point, to: Point, ms = 200) {
    await this.press(from);
    await this.moveTo(to, ms);
    await this.lift();
  }

  /** Taps several times in a quick row, and doesn't wait for the page to answer the taps before. */
  async tapQuickly(at: Point, times: number) {
    const start = Date.now() / 1000;
    const taps = [];
    for (let i = 0; i < times; i++) {
      const timestamp = start + i * 0.08; // also where the machine is too busy to keep the time
      taps.push(this.touch("touchStart", [at], timestamp), this.touch("touchEnd", [], timestamp));
      await this.page.waitForTimeout(80);
    }
    await Promise.all(taps);
  }

  private async touch(
    type: "touchStart" | "touchMove" | "touchEnd",
    touchPoints: Point[],
    timestamp?: number,
  ) {
    await this.protocol.send("Input.dispatchTouchEvent", {
      type,
      touchPoints,
      ...(timestamp && { timestamp }),
    });
  }
}
