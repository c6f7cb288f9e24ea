import type { Page } from "playwright-core";

/** Waits until start-up is over. */
export async function launched(page: Page) {
  await page.waitForFunction(() => performance.getEntriesByName("launch").length > 0);
}

/** Follows a link from outside the app, as "movie/1001". */
export async function openLink(page: Page, link: string) {
  await page.evaluate((url) => {
    window.launchUrl = url;
    window.handset?.fireDocumentEvent("launchurl");
  }, `vantori://${link}`);
}

/** Presses the phone's own Back button. */
export async function pressBack(page: Page) {
  await page.evaluate(() => window.handset?.fireDocumentEvent("backbutton"));
}
