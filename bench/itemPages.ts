import type { Browser, Locator, Page } from "playwright-core";
import { Desk } from "../e2e/Desk";
import { Finger } from "../e2e/Finger";
import { pressBack } from "../e2e/handset";
import { host } from "../tools/host.js";
import { Meter } from "./Meter";
import { sendPhotographs } from "./photographs";

/** What the pages of items cost on a slow phone: several runs of each, in milliseconds. */
export interface ItemPageCosts {
  /** From the tap on a tile until the film's title stands on its page, with answers after 400 ms. */
  readonly tap: { readonly first: readonly number[]; readonly later: readonly number[] };
  /** From the link to a season until its episodes are there, with answers after 200 ms. */
  readonly episodes: readonly number[];
  /** The page's own work in its longest frame, while the page of a show or season builds. */
  readonly frame: { readonly show: readonly number[]; readonly season: readonly number[] };
  /** The bytes kept of twenty films that were opened and left, beyond those of the first. */
  readonly kept: { readonly code: number; readonly data: number };
}

const phone = {
  viewport: { width: 412, height: 823 },
  deviceScaleFactor: 1.75,
  hasTouch: true,
  isMobile: true,
};

const films = ["Salt for the Tide", "One Small Sandwich", "The Empty Perch", "Last Collection"];
const title = "[role=heading][aria-level='1']";
const episode = "[role=tabpanel] [role=button]";
const pages = {
  show: ["show/2001", "[role=button]", "Season 2"],
  season: ["season/200102", episode, ""],
} as const;

export async function measureItemPages(browser: Browser, dir: string): Promise<ItemPageCosts> {
  const server = await host({ dir });
  const desk = new Desk(server.serviceUrl);
  const start = async (delay: number) => {
    const context = await browser.newContext({ baseURL: server.url, ...phone });
    await sendPhotographs(context);
    const page = await context.newPage();
    await page.goto("/phone/");
    await page.getByText("version 0.5.15").waitFor();
    await settle(page);
    await desk.set({ resource: "*", delay });
    const protocol = await context.newCDPSession(page);
    const meter = await Meter.on(page, protocol);
    await meter.slowDown(4);
    return { page, meter, finger: new Finger(page, protocol) };
  };
  const end = async (page: Page) => {
    await desk.set({ resource: "*" });
    await page.context().close();
  };

  const taps = { first: [] as number[], later: [] as number[] };
  const episodes: number[] = [];
  const frame = { show: [] as number[], season: [] as number[] };
  for (let run = 0; run < 5; run++) {
    const { page, finger } = await start(400);
    for (const film of films) {
      const tile = page.getByRole("button", { name: film }).first();
      await tile.scrollIntoViewIfNeeded();
      const { drawn } = await trace(browser, page, async () => {
        const shown = untilShown(page, title, film);
        await tap(finger, tile);
        await shown;
      });
      (film === films[0] ? taps.first : taps.later).push(drawn);
      await leave(page);
    }
    await end(page);

    const { page: other } = await start(200);
    const { drawn } = await trace(browser, other, () => untilShown(other, episode, "", "season/200102"));
    episodes.push(drawn);
    await end(other);

    for (const kind of ["show", "season"] as const) {
      const { page } = await start(0);
      const [link, part, text] = pages[kind];
      frame[kind].push((await trace(browser, page, () => untilShown(page, part, text, link))).longest);
      await end(page);
    }
  }

  const { page, meter } = await start(0);
  await meter.slowDown(1);
  let first = { code: 0, data: 0 };
  for (let film = 1; film <= 20; film++) {
    await untilShown(page, title, "", `movie/${1000 + film}`);
    await leave(page);
    if (film === 1) first = await meter.heap();
  }
  const last = await meter.heap();
  const kept = { code: last.code - first.code, data: last.data - first.data };
  await end(page);
  server.close();
  return { tap: taps, episodes, frame, kept };
}

/** Waits until all that was asked for is there and drawn. */
async function settle(page: Page) {
  await page.waitForLoadState("networkidle");
  await page.waitForTimeout(1000);
}

/** A finger stays on the screen for a moment, in which the tile shows that it is pressed. */
async function tap(finger: Finger, tile: Locator) {
  const { x, y, width, height } = (await tile.boundingBox())!;
  await finger.press({ x: x + width / 2, y: y + height / 2 });
  await finger.page.waitForTimeout(80);
  await finger.lift();
}

async function leave(page: Page) {
  await settle(page);
  await pressBack(page);
  await settle(page);
}

/** Marks the time from the link, or else the next tap, until the page is about to draw an element with that text. */
function untilShown(page: Page, selector: string, text: string, link?: string): Promise<void> {
  return page.evaluate(
    async ([selector, text, link]) => {
      let startTime = performance.now();
      if (link) {
        window.launchUrl = `vantori://${link}`;
        window.handset?.fireDocumentEvent("launchurl");
      } else
        startTime = await new Promise((resolve) => {
          addEventListener("touchend", ({ timeStamp }) => resolve(timeStamp), { capture: true, once: true });
        });
      const isShown = () =>
        [...document.querySelectorAll(selector)].some(
          (element) => element.textContent.includes(text) && element.getClientRects().length > 0,
        );
      do {
        await new Promise(requestAnimationFrame);
        if (performance.now() - startTime > 20_000) throw new Error(`Nothing shows ${selector} ${text}`);
      } while (!isShown());
      performance.mark("asked", { startTime });
      performance.mark("shown");
    },
    [selector, text, link] as const,
  );
}

interface TraceEvent {
  readonly name: string;
  readonly pid: number;
  readonly tid: number;
  /** The start in microseconds, as are the lengths: `dur` by the clock, `tdur` of the thread's own work. */
  readonly ts: number;
  readonly dur?: number;
  readonly tdur?: number;
  readonly args: { readonly name?: string };
}

/**
 * Measures the time until the frame in which `untilShown` ended was drawn, and the thread's own work in its longest
 * task. The page itself can't tell: its timers and messages wait while further frames are due.
 */
async function trace(browser: Browser, page: Page, work: () => Promise<void>) {
  const categories = ["disabled-by-default-devtools.timeline", "blink.user_timing"];
  await browser.startTracing(page, { categories });
  await work();
  await settle(page);
  const { traceEvents } = JSON.parse(String(await browser.stopTracing())) as { traceEvents: TraceEvent[] };
  const thread = traceEvents.filter(({ args }) => args.name === "CrRendererMain");
  const events = traceEvents.filter(({ pid, tid }) => thread.some((it) => it.pid === pid && it.tid === tid));
  const tasks = events.filter(({ name }) => name === "RunTask");
  const [asked, shown] = ["asked", "shown"].map((mark) => events.find(({ name }) => name === mark)!.ts);
  const ends = tasks.map(({ ts, dur = 0 }) => ts + dur);
  return {
    drawn: (Math.min(...ends.filter((end) => end > shown!)) - asked!) / 1000,
    longest: Math.max(...tasks.map(({ tdur = 0 }) => tdur / 1000)),
  };
}
