import type { Browser, BrowserContext, Page } from "playwright-core";
import { Desk } from "../e2e/Desk";
import { Finger } from "../e2e/Finger";
import { openLink } from "../e2e/handset";
import { host } from "../tools/host.js";
import { timeStart } from "./launch";
import { Meter } from "./Meter";
import { sendPhotographs } from "./photographs";

/** What a phone's home with a hero and ten shelves of twenty costs. */
export interface HomeCosts {
  /** Page elements in the layout: at first, and with the page scrolled to its end. */
  readonly elements: readonly [first: number, atEnd: number];
  /** The shares of frames dropped. `resting` tells how many the machine drops while nothing happens. */
  readonly dropped: { readonly sideways: number; readonly down: number; readonly resting: number };
  /** How long the page's thread works until home is back, in milliseconds. */
  readonly back: readonly number[];
  /** From the first request to the first poster, with answers after 200 ms. */
  readonly firstPoster: { readonly veryFirst: readonly number[]; readonly later: readonly number[] };
}

const phone = { viewport: { width: 360, height: 640 }, deviceScaleFactor: 2, hasTouch: true, isMobile: true };

export async function measureHome(browser: Browser, dir: string): Promise<HomeCosts> {
  const server = await host({ dir });
  const open = () => browser.newContext({ baseURL: server.url, ...phone });
  const context = await open();
  await context.addInitScript(() => (window.launchUrl = "vantori://ten-shelves"));
  await sendPhotographs(context);
  const costs = await browse(context);
  await context.close();

  const desk = new Desk(server.serviceUrl);
  await desk.set({ resource: "*", delay: 200 });
  const firstPoster = { veryFirst: [] as number[], later: [] as number[] };
  for (let run = 0; run < 3; run++) {
    const context = await open();
    firstPoster.veryFirst.push(await timeFirstPoster(context));
    firstPoster.later.push(await timeFirstPoster(context));
    await context.close();
  }
  server.close();
  return { ...costs, firstPoster };
}

async function browse(context: BrowserContext): Promise<Omit<HomeCosts, "firstPoster">> {
  const page = await context.newPage();
  const protocol = await context.newCDPSession(page);
  const meter = await Meter.on(page, protocol);
  const finger = new Finger(page, protocol);
  await page.goto("/phone/");
  await page.getByText("version 0.5.15").waitFor();
  await settle(page);
  const first = await countElements(page);

  await meter.slowDown(4);
  const resting = await shareDropped(page, () => page.waitForTimeout(2000));
  const sideways = await shareDropped(page, async () => {
    const [left, right] = [40, 320].map((x) => ({ x, y: 450 })) as [Point, Point];
    for (const [from, to] of [
      [right, left],
      [right, left],
      [left, right],
      [right, left],
    ] as const)
      await flick(finger, from, to);
  });
  const down = await shareDropped(page, async () => {
    for (let swipe = 0; swipe < 12; swipe++) await flick(finger, { x: 180, y: 560 }, { x: 180, y: 100 });
  });
  await meter.slowDown(1);
  await settle(page);
  const atEnd = await countElements(page);

  const back: number[] = [];
  const lastShelf = await page
    .getByText(/^All \(20\)$/)
    .last()
    .elementHandle();
  for (let run = 0; run < 7; run++) {
    await openLink(page, "help/about");
    await page.waitForFunction((shelf) => !shelf?.getClientRects().length, lastShelf);
    await settle(page);
    await meter.slowDown(4);
    const { time } = await meter.use(() =>
      page.evaluate(async (shelf) => {
        window.handset?.fireDocumentEvent("backbutton");
        const frame = () => new Promise(requestAnimationFrame);
        do await frame();
        while (!shelf?.getClientRects().length);
        await frame(); // by then it is drawn
      }, lastShelf),
    );
    await meter.slowDown(1);
    back.push(time);
  }
  return { elements: [first, atEnd], dropped: { sideways, down, resting }, back };
}

type Point = Parameters<Finger["press"]>[0];

async function flick(finger: Finger, from: Point, to: Point) {
  await finger.swipe(from, to, 150);
  await finger.page.waitForTimeout(200);
}

/** Waits until all that was asked for is there and drawn. */
async function settle(page: Page) {
  await page.waitForFunction(() => [...document.images].every(({ complete }) => complete));
  await page.waitForTimeout(3000);
}

function countElements(page: Page): Promise<number> {
  return page.evaluate(() => {
    const elements = [...document.body.querySelectorAll("*")];
    return elements.filter((element) => element.getClientRects().length > 0).length;
  });
}

async function shareDropped(page: Page, work: () => Promise<void>): Promise<number> {
  const watch = await page.evaluateHandle(() => {
    const watch = { frames: 0, start: performance.now(), running: true };
    const next = () => {
      watch.frames++;
      if (watch.running) requestAnimationFrame(next);
    };
    requestAnimationFrame(next);
    return watch;
  });
  await work();
  return watch.evaluate((watch) => {
    watch.running = false;
    const due = ((performance.now() - watch.start) * 60) / 1000;
    return Math.max(0, 1 - watch.frames / due);
  });
}

/** A poster is a picture that leaves room for others beside it, as a hero's doesn't. */
async function timeFirstPoster(context: BrowserContext): Promise<number> {
  const page = await context.newPage();
  await page.addInitScript(() => {
    const look = ({ target }: Event) => {
      if (!(target instanceof HTMLImageElement) || !target.src.includes("ResizeImage")) return;
      if (target.clientWidth < innerWidth / 2) performance.mark("poster");
    };
    document.addEventListener("load", look, true);
  });
  const time = await timeStart(page, "poster");
  await page.close();
  return time;
}
