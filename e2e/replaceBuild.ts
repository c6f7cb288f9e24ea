import type { Page } from "playwright-core";

/** Puts a script in place of the app, by default one that starts and does nothing. */
export const replaceBuild = (page: Page, body = "window.appStarted = true") =>
  page.route(/\/index\.\w+\.js$/, (route) => route.fulfill({ contentType: "text/javascript", body }));
