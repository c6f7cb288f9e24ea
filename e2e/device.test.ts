import { expect, inject } from "vitest";
import { journey } from "./journey";
import { replaceBuild } from "./replaceBuild";

journey("the frame's buttons are the device's hardware", async ({ browser }) => {
  const page = await browser.newPage({ baseURL: inject("address") });
  await replaceBuild(page);
  await page.goto("/");
  const screen = page.locator("iframe");
  const app = async () => {
    const frame = await (await screen.elementHandle())?.contentFrame();
    if (!frame) throw new Error("No app in the frame");
    await frame.waitForFunction(() => window.appStarted);
    return frame;
  };
  const size = () => screen.evaluate(({ clientWidth, clientHeight }) => [clientWidth, clientHeight]);
  const press = (name: string) => page.getByRole("button", { name }).click();

  const phone = await app();
  const heard = await phone.evaluateHandle(() => {
    const heard: unknown[] = [];
    for (const name of ["backbutton", "offline", "online", "launchurl"]) {
      document.addEventListener(name, () => heard.push([name, navigator.connection?.type, window.launchUrl]));
    }
    return heard;
  });
  for (const name of ["Back", "Offline", "Offline", "Open"]) await press(name);
  expect(await heard.jsonValue()).toEqual([
    ["backbutton", "wifi", undefined],
    ["offline", "none", undefined],
    ["online", "wifi", undefined],
    ["launchurl", "wifi", "vantori://movies"],
  ]);

  await press("Turn");
  expect(await size()).toEqual([640, 360]);
  await phone.evaluate(() => window.handset?.exec(null, null, "ScreenOrientation", "lock", ["portrait"]));
  await page.getByText("ScreenOrientation.lock").waitFor();
  expect(await size()).toEqual([360, 640]);
  expect(await page.getByRole("button", { name: "Turn" }).isDisabled()).toBe(true);

  await phone.evaluate(() => navigator.app?.exitApp());
  await press("Vantori");
  await app();

  await page.getByRole("link", { name: "Tablet", exact: true }).click();
  await page.waitForFunction(() => document.querySelector("iframe")?.clientWidth === 1024);
  expect((await app()).url()).toMatch(/\/tablet\/$/);
  await page.close();
});

journey("a link out of a letter opens the app in its frame, once", async ({ browser }) => {
  const page = await browser.newPage({ baseURL: inject("address") });
  await replaceBuild(page);
  await page.goto("/confirm-account?Token=a.b%2Bc");
  const app = page.frameLocator("iframe").locator("html");
  const launchUrl = () => app.evaluate(() => window.launchUrl);
  await expect.poll(launchUrl).toBe("vantori://confirm-account?Token=a.b%2Bc");
  expect(new URL(page.url()).pathname).toBe("/");
  await page.getByRole("link", { name: "Tablet", exact: true }).click();
  await page.waitForFunction(() => document.querySelector("iframe")?.src.endsWith("/tablet/"));
  await page.locator("iframe").evaluate((frame: HTMLIFrameElement) => {
    if (frame.contentDocument?.readyState === "complete") return;
    return new Promise((loaded) => frame.addEventListener("load", loaded));
  });
  expect(await launchUrl()).toBeUndefined();
  await page.close();
});

journey("every plug-in has its script half", async ({ open }) => {
  const { page } = await open("phone");
  await page.goto("/phone/");
  const halves = await page.evaluate(() =>
    Promise.all(
      [
        "com.brisko.hockeyapp.HandsetHockeyApp",
        "com.brisko.localytics.HandsetLocalytics",
        "com.brisko.useragent.HandsetUserAgent",
        "com.brisko.videoplayer.HandsetPlayer",
      ].map(async (id) => window.handset?.load?.(id)),
    ),
  );
  expect(halves).toEqual([{}, {}, {}, {}]);
});
