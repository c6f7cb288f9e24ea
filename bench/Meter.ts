import type { CDPSession, Page } from "playwright-core";

/**
 * Reads what a page costs. Times are the main thread's own processor time: whatever else the machine does
 * meanwhile is not in them, so that a ratio comes out alike on a busy machine and a quiet one.
 */
export class Meter {
  private constructor(
    private readonly page: Page,
    private readonly protocol: CDPSession,
  ) {}

  static async on(page: Page, protocol: CDPSession): Promise<Meter> {
    await protocol.send("Performance.enable", { timeDomain: "threadTicks" });
    return new Meter(page, protocol);
  }

  async slowDown(rate: number): Promise<void> {
    await this.protocol.send("Emulation.setCPUThrottlingRate", { rate });
  }

  /** What the page needs for the work: milliseconds, bytes of its heap, and how often it was laid out. */
  async use(work: () => Promise<unknown>): Promise<{ time: number; heap: number; layouts: number }> {
    // The garbage of what came before is not this work's.
    await this.page.evaluate(() => (globalThis as { gc?: (o: object) => void }).gc?.({ type: "minor" }));
    const before = await this.read();
    await work();
    const after = await this.read();
    return {
      time: (after.TaskDuration! - before.TaskDuration!) * 1000,
      heap: after.JSHeapUsedSize! - before.JSHeapUsedSize!,
      layouts: after.LayoutCount! - before.LayoutCount!,
    };
  }

  /** How many page nodes and listeners are alive. */
  async alive(): Promise<string> {
    await this.page.evaluate(
      () => new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn))),
    );
    await this.collectGarbage();
    const { Nodes, JSEventListeners } = await this.read();
    return `${Nodes} nodes, ${JSEventListeners} listeners`;
  }

  /** The bytes of the heap that are in use. */
  async heap(): Promise<number> {
    await this.collectGarbage();
    return (await this.read()).JSHeapUsedSize!;
  }

  async collectGarbage(): Promise<void> {
    await this.protocol.send("HeapProfiler.collectGarbage");
  }

  private async read(): Promise<Record<string, number>> {
    const { metrics } = await this.protocol.send("Performance.getMetrics");
    return Object.fromEntries(metrics.map(({ name, value }) => [name, value]));
  }
}
