import { Node } from "../src/zui/core/Node";
import { Lib } from "../src/zui/Lib";
import { makeByHand } from "./byHand";
import { formByHand, formWithToolkit } from "./form";
import { showList } from "./list";
import { resumePoints, Shelf } from "./shelf";
import type { Tiles } from "./tiles";
import { makeWithToolkit } from "./withToolkit";

const sides = { hand: makeByHand, toolkit: makeWithToolkit };
export type Side = keyof typeof sides;

const forms = { hand: formByHand, toolkit: formWithToolkit };
const shown: Tiles[] = [];
let form: ReturnType<typeof formByHand> | null = null;
let visits = 0;

/** What a benchmark asks of the page. Each step ends when the page has drawn what it did. */
const bench = {
  show: (side: Side, count: number) => drawn(() => shown.push(sides[side](count))),

  /** Shows tiles whose pictures the browser doesn't hold yet, until the last one is drawn. */
  async load(side: Side, count: number): Promise<void> {
    const loaded = new Promise<void>((resolve) => {
      let missing = count;
      const listening = new AbortController();
      const next = () => {
        if (--missing > 0) return;
        listening.abort();
        resolve();
      };
      document.addEventListener("load", next, { capture: true, signal: listening.signal });
    });
    await drawn(() => shown.push(sides[side](count, visits++)));
    await loaded;
    await drawn(() => {});
  },

  /** Another picture and title in every tenth tile. */
  renew: (count: number, film: number) =>
    drawn(() => {
      for (let i = 0; i < count; i++) shown.at(-1)!.renew(i * 10, film + i);
      Node.validator.validate();
    }),

  clear: () =>
    drawn(() => {
      for (const tiles of shown.splice(0)) tiles.remove();
      Node.validator.validate();
    }),

  form: (side: Side) => drawn(() => (form = forms[side]())),

  clearForm: () => drawn(() => form!.remove()),

  list: (rows: number) => drawn(() => showList(rows)),

  /** Runs the stage's own part of so many frames, one after the other; gives the milliseconds it took. */
  idle(frames: number) {
    const request = window.requestAnimationFrame.bind(window);
    let enterFrame: FrameRequestCallback = () => {};
    window.requestAnimationFrame = (callback) => {
      enterFrame = callback;
      return 0;
    };
    void Lib.display; // made here, it asks for its first frame
    Node.validator.validate();
    const start = performance.now();
    // A whole number is no object, so that only what the stage itself allocates counts.
    for (let frame = 0; frame < frames; frame++) enterFrame(frame * 17);
    const end = performance.now();
    window.requestAnimationFrame = request;
    return end - start;
  },

  /** The milliseconds that a bookmark takes on a page of so many tiles, and that updating all tiles takes. */
  marks(tiles: number): [one: number, all: number] {
    const shelf = new Shelf(tiles);
    const time = (times: number, work: (film: number) => void) => {
      const start = performance.now();
      for (let film = 0; film < times; film++) work(film % tiles);
      return (performance.now() - start) / times;
    };
    return [time(2000, (film) => shelf.bookmark(film)), time(50, () => shelf.refresh())];
  },

  /** The longest frame while so many resume points come in, in milliseconds. */
  async resume(points: number): Promise<number> {
    const shelf = new Shelf(200);
    const answer = resumePoints(points);
    await bench.frames(30);
    const frames = bench.frames(30);
    setTimeout(() => shelf.resume(answer), 100);
    const times = await frames;
    return Math.max(...times.slice(1).map((time, i) => time - times[i]!));
  },

  /** Lets so many frames pass; gives the time of each, in milliseconds. */
  frames: (count: number) =>
    new Promise<Float64Array>((resolve) => {
      const times = new Float64Array(count);
      let frame = 0;
      const next = (time: number) => {
        times[frame++] = time;
        if (frame < count) requestAnimationFrame(next);
        else resolve(times);
      };
      requestAnimationFrame(next);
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
