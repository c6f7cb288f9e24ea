import type { Browser } from "playwright-core";
import { Desk } from "../e2e/Desk";
import { openLink } from "../e2e/handset";
import { staySignedIn } from "../e2e/staySignedIn";
import { host } from "../tools/host.js";
import { Meter } from "./Meter";

/** How often a phone's page is laid out for each digit of a new card's number, and what is asked for meanwhile. */
export async function measureTyping(browser: Browser, dir: string) {
  const server = await host({ dir });
  const page = await browser.newPage({ baseURL: server.url, viewport: { width: 412, height: 823 } });
  await staySignedIn(page, new Desk(server.serviceUrl), "ada");
  await page.goto("/phone/");
  await page.getByText("version 0.5.15").waitFor();
  await openLink(page, "account/add-card");
  await page.getByLabel("Credit Card Number").focus();
  await page.waitForLoadState("networkidle");
  await page.waitForTimeout(1000);

  const meter = await Meter.on(page, await page.context().newCDPSession(page));
  const requests: string[] = [];
  page.on("request", (request) => requests.push(request.url()));
  const layouts: number[] = [];
  for (const digit of "4242424242424242") {
    const { layouts: needed } = await meter.use(async () => {
      await page.keyboard.type(digit);
      await page.evaluate(() => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve))));
    });
    layouts.push(needed);
  }
  await page.close();
  server.close();
  return { layouts, requests: requests.length };
}
