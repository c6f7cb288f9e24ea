import { makeByHand } from "./byHand";
import type { Tiles } from "./tiles";
import { makeWithToolkit } from "./withToolkit";

const sides = { hand: makeByHand, toolkit: makeWithToolkit };
export type Side = keyof typeof sides;

const shown: Tiles[] = [];

/** What a benchmark asks of the page. Each step ends when the page has drawn what it did. */
const bench = {
  show: (side: Side, count: number) => drawn(() => shown.push(sides[side](count))),

  /** Another picture and title in every tenth tile. */
  renew: (count: number, film: number) =>
    drawn(() => {
      for (let i = 0; i < count; i++) shown.at(-1)!.renew(i * 10, film + i);
    }),

  clear: () =>
    drawn(() => {
      for (const tiles of shown.splice(0)) tiles.remove();
    }),
};

export type Bench = typeof bench;

declare global {
  interface Window {
    bench: Bench;
  }
}

window.bench = bench;

function drawn(work: () => void): Promise<void> {
  return new Promise((resolve) => {
    requestAnimationFrame(() => {
      work();
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => {
        port1.close();
        resolve();
      };
      port2.postMessage(null); // handled when the frame is done
    });
  });
}
