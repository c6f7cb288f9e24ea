import type { Browser, Page } from "playwright-core";
import { Desk } from "../e2e/Desk";
import { launched, openLink, pressBack } from "../e2e/handset";
import { staySignedIn } from "../e2e/staySignedIn";
import { host } from "../tools/host.js";
import { Meter } from "./Meter";

const paths = [
  "account",
  "account/edit",
  "account/change-password",
  "account/billing",
  "account/add-card",
  "account/add-credit",
  "account/settings",
  "account/parental-controls",
  "account/profiles",
  "account/profiles/new",
  "account/profiles/edit",
  "account/profiles/change-pin",
  "account/profiles/reset-pin",
  "account/profiles/redeem-voucher",
];

const viewports = { phone: { width: 360, height: 640 }, tablet: { width: 1024, height: 768 } };

interface Alive {
  readonly before: string;
  readonly after: string;
}

/** What is alive on the page once each page of the account has been seen, and after ten more visits to each. */
export async function countAccountPages(browser: Browser, dir: string): Promise<[kind: string, Alive][]> {
  const server = await host({ dir });
  const counts = Object.entries(viewports).map(async ([kind, viewport]): Promise<[string, Alive]> => {
    const page = await browser.newPage({ baseURL: server.url, viewport, hasTouch: true, isMobile: true });
    const meter = await Meter.on(page, await page.context().newCDPSession(page));
    await staySignedIn(page, new Desk(server.serviceUrl), "ada");
    await page.goto(`/${kind}/`);
    await launched(page);
    await page.waitForLoadState("networkidle");
    for (const path of paths) await visit(page, path, 1500);
    const before = await meter.alive();
    for (const path of paths) for (let time = 0; time < 10; time++) await visit(page, path, 500);
    const after = await meter.alive();
    await page.close();
    return [kind, { before, after }];
  });
  const all = await Promise.all(counts);
  server.close();
  return all;
}

/** Opens a page, leaves it after so many milliseconds, and waits as long again. */
async function visit(page: Page, path: string, time: number) {
  await openLink(page, path);
  await page.waitForTimeout(time);
  await pressBack(page);
  await page.waitForTimeout(time);
}
