import { request, type RequestListener } from "node:http";
import type { Browser, BrowserContext } from "playwright-core";
import { serviceSettings, startService } from "../service";
import { listen } from "../tools/listen.js";
import { serve } from "../tools/serve.js";

/** A poor mobile network, in milliseconds and bytes a second. */
const line = { latency: 562.5, downloadThroughput: 1474.56 * 128, uploadThroughput: -1 };
/** The bytes of photographs: the drawings of the demo weigh less. */
const sizes = { hero: 60_000, tile: 20_000 };
const drawing = "<svg xmlns='http://www.w3.org/2000/svg' width='4' height='3'/>";

/**
 * From opening the app until the first hero and the first tile have their pictures, on a phone four times as slow with
 * a slow line to the service: the milliseconds of several starts of each kind.
 */
export async function timeOnSlowLine(browser: Browser, dir: string) {
  const service = await startService({ port: 0, appOrigin: "*" });
  const delivery = await listen(0, deliver(service.url));
  const settings = { ...serviceSettings(service.url, "*"), gaToken: "" };
  const deliveryUrl = new URL(settings.cdnDataServiceUrl);
  deliveryUrl.port = String(delivery.port);
  settings.cdnDataServiceUrl = String(deliveryUrl);
  const app = await serve({ dir, settings: () => settings });

  const times = {
    "very first": { hero: [] as number[], tile: [] as number[] },
    later: { hero: [] as number[], tile: [] as number[] },
  };
  for (let run = 0; run < 5; run++) {
    const context = await browser.newContext({
      baseURL: app.url,
      viewport: { width: 360, height: 640 },
      deviceScaleFactor: 2,
      hasTouch: true,
      isMobile: true,
    });
    for (const start of ["very first", "later"] as const) {
      const { hero, tile } = await timePictures(context, [service.url, deliveryUrl.origin]);
      times[start].hero.push(hero);
      times[start].tile.push(tile);
    }
    await context.close();
  }
  for (const server of [app, delivery, service]) server.close();
  return times;
}

async function timePictures(context: BrowserContext, hosts: readonly string[]) {
  const page = await context.newPage();
  const protocol = await context.newCDPSession(page);
  await protocol.send("Network.enable");
  await protocol.send("Network.emulateNetworkConditionsByRule", {
    matchedNetworkConditions: hosts.map((url) => ({ urlPattern: `${url}/*`, ...line })),
  });
  await protocol.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  await page.addInitScript(() => {
    const look = ({ target }: Event) => {
      if (!(target instanceof HTMLImageElement) || !target.src.includes("ResizeImage")) return;
      performance.mark(target.clientWidth < innerWidth / 2 ? "tile" : "hero");
    };
    document.addEventListener("load", look, true);
  });
  await page.goto("/phone/");
  const time = async (name: string) => {
    await page.waitForFunction((name) => performance.getEntriesByName(name).length > 0, name);
    return page.evaluate((name) => performance.getEntriesByName(name)[0]!.startTime, name);
  };
  const times = { hero: await time("hero"), tile: await time("tile") };
  await page.close();
  return times;
}

/** Answers as the service's delivery copy does, but for the pictures. */
function deliver(serviceUrl: string): RequestListener {
  return ({ url = "", headers }, response) => {
    if (url.includes("ResizeImage")) {
      response.setHeader("Access-Control-Allow-Origin", "*");
      response.setHeader("Cache-Control", "no-store"); // a later start shows other films
      response.setHeader("Content-Type", "image/svg+xml");
      response.end(drawing.padEnd(url.includes("Hero") ? sizes.hero : sizes.tile));
      return;
    }
    request(serviceUrl + url, { headers }, (answer) => {
      response.writeHead(answer.statusCode!, answer.headers);
      answer.pipe(response);
    }).end();
  };
}
