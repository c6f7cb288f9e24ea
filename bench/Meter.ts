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

  static async on(page: Page): Promise<Meter> {
    const protocol = await page.context().newCDPSession(page);
    await protocol.send("Performance.enable", { timeDomain: "threadTicks" });
    return new Meter(page, protocol);
  }

  /** Milliseconds that the page works. */
  async cost(work: () => Promise<unknown>): Promise<number> {
    // The garbage of what came before is not this work's.
    await this.page.evaluate(() => (globalThis as { gc?: (o: object) => void }).gc?.({ type: "minor" }));
    const before = await this.read();
    await work();
    const after = await this.read();
    return (after.TaskDuration! - before.TaskDuration!) * 1000;
  }

  /** How many page nodes and listeners are alive. */
  async alive(): Promise<string> {
    await this.protocol.send("HeapProfiler.collectGarbage");
    const { Nodes, JSEventListeners } = await this.read();
    return `${Nodes} nodes, ${JSEventListeners} listeners`;
  }

  private async read(): Promise<Record<string, number>> {
    const { metrics } = await this.protocol.send("Performance.getMetrics");
    return Object.fromEntries(metrics.map(({ name, value }) => [name, value]));
  }
}
