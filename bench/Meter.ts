import type { CDPSession, Page } from "playwright-core";

interface HeapSnapshot {
  readonly snapshot: {
    readonly meta: {
      readonly node_fields: readonly string[];
      readonly node_types: readonly (readonly string[])[];
    };
  };
  readonly nodes: readonly number[];
}

/**
 * Reads what a page costs. Times are the main thread's own processor time, without other work of the
 * machine, so that a ratio comes out alike on a busy machine and a quiet one.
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
    // Collects the garbage of earlier work first, so that it isn't counted here.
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

  /** The bytes of the heap in use: by compiled code, of which a page gets more the longer it runs, and by everything else. */
  async heap(): Promise<{ code: number; data: number }> {
    const chunks: string[] = [];
    const add = ({ chunk }: { chunk: string }) => void chunks.push(chunk);
    this.protocol.on("HeapProfiler.addHeapSnapshotChunk", add);
    await this.protocol.send("HeapProfiler.takeHeapSnapshot"); // collects the garbage first
    this.protocol.off("HeapProfiler.addHeapSnapshotChunk", add);
    const { snapshot, nodes } = JSON.parse(chunks.join("")) as HeapSnapshot;
    const { node_fields: fields, node_types: types } = snapshot.meta;
    const [type, size] = [fields.indexOf("type"), fields.indexOf("self_size")];
    const heap = { code: 0, data: 0 };
    for (let node = 0; node < nodes.length; node += fields.length) {
      const name = types[type]![nodes[node + type]!]!;
      if (name !== "native") heap[name === "code" ? "code" : "data"] += nodes[node + size]!;
    }
    return heap;
  }

  async collectGarbage(): Promise<void> {
    await this.protocol.send("HeapProfiler.collectGarbage");
  }

  private async read(): Promise<Record<string, number>> {
    const { metrics } = await this.protocol.send("Performance.getMetrics");
    return Object.fromEntries(metrics.map(({ name, value }) => [name, value]));
  }
}
