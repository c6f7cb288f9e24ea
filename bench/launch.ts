import type { Browser, Page } from "playwright-core";
import { Desk } from "../e2e/Desk";
import { staySignedIn } from "../e2e/staySignedIn";
import { host } from "../tools/host.js";

/** For how many seconds the tokens of a former start still hold, or null for none. */
const users = { "signed out": null, "signed in": 3600, "signed in, tokens to renew": 1 };

/**
 * How long start-up takes, from the first request to the service until the launch, with a service that answers
 * everything after 200 ms. Gives the milliseconds of several starts of each kind.
 */
export async function timeLaunches(browser: Browser, dir: string): Promise<Map<string, number[]>> {
  const server = await host({ dir });
  const desk = new Desk(server.serviceUrl);
  const times = new Map<string, number[]>();
  for (const [user, tokenSeconds] of Object.entries(users)) {
    const runs: number[] = [];
    for (let run = 0; run < 7; run++) {
      const page = await browser.newPage({ baseURL: server.url });
      if (tokenSeconds) {
        await desk.set({ tokenSeconds });
        await staySignedIn(page, desk, "ada");
        await desk.set({ tokenSeconds: 3600 });
      }
      await desk.set({ resource: "*", delay: 200 });
      runs.push(await timeStart(page));
      await desk.set({ resource: "*" });
      await page.close();
    }
    times.set(user, runs);
  }
  server.close();
  return times;
}

/** Opens the app, and gives the time from its first request to the service until the mark. */
export async function timeStart(page: Page, mark = "launch"): Promise<number> {
  await page.goto("/phone/");
  await page.waitForFunction((name) => performance.getEntriesByName(name).length > 0, mark);
  return page.evaluate((name) => {
    const asked = performance.getEntriesByType("resource").filter(({ name }) => name.includes("dataservice"));
    const [reached] = performance.getEntriesByName(name);
    return reached!.startTime - Math.min(...asked.map(({ startTime }) => startTime));
  }, mark);
}
