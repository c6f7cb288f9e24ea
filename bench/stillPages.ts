import type { Browser } from "playwright-core";
import { Desk } from "../e2e/Desk";
import { launched, openLink } from "../e2e/handset";
import { staySignedIn } from "../e2e/staySignedIn";
import { host } from "../tools/host.js";

/** Two turns of the heroes on home, in milliseconds. */
const WATCHED = 11_000;

/** How many frames a second a phone's pages ask for while nobody touches them. */
export async function countStillFrames(browser: Browser, dir: string): Promise<Map<string, number>> {
  const server = await host({ dir });
  const page = await browser.newPage({ baseURL: server.url, viewport: { width: 360, height: 640 } });
  await staySignedIn(page, new Desk(server.serviceUrl), "ada");
  await page.addInitScript(() => {
    const request = window.requestAnimationFrame.bind(window);
    window.requestAnimationFrame = (draw) =>
      request((time) => {
        performance.mark("frame");
        draw(time);
      });
  });
  await page.goto("/phone/");
  await launched(page);
  const counts = new Map<string, number>();
  const count = async (name: string) => {
    await page.waitForTimeout(3000); // until all is there
    await page.evaluate(() => performance.clearMarks("frame"));
    await page.waitForTimeout(WATCHED);
    const frames = await page.evaluate(() => performance.getEntriesByName("frame").length);
    counts.set(name, (frames * 1000) / WATCHED);
  };

  await count("home");
  await openLink(page, "most-popular");
  await count("a list");
  await openLink(page, "movie/1003");
  await count("a film's page");
  await page
    .getByRole("button", { name: /^Watch / })
    .first()
    .click();
  await page.getByRole("slider", { name: "Position" }).waitFor();
  await count("under the player");
  await page.close();
  server.close();
  return counts;
}
