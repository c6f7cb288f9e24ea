import { expect } from "vitest";
import { journey, type Device } from "./journey";

/** Waits for the page's footer. */
const shown = ({ page }: Device) => page.getByText("version 0.5.15").waitFor();
const alertOf = ({ page }: Device, name: string) => page.getByRole("dialog", { name });

journey.for(["phone", "tablet"] as const)("a %s tries the first page again", async (kind, { open }) => {
  const device = await open(kind);
  const desk = await device.ownWorld();
  await desk.set({ resource: "Pages()", status: 500, delay: 500 });
  await device.load();
  const alert = alertOf(device, "Error");
  await alert.waitFor();
  expect(await alert.getByRole("button").allInnerTexts()).toEqual(["Retry"]);
  await device.back();
  await alertOf(device, "Confirm Exit").getByRole("button", { name: "Cancel" }).tap();

  await alert.getByRole("button", { name: "Retry" }).tap();
  await alert.waitFor({ state: "detached" });
  await alert.waitFor();
  await desk.set({ resource: "Pages()" });
  await alert.getByRole("button", { name: "Retry" }).tap();
  await shown(device);
  expect(await alert.count()).toBe(0);
});

journey.for(["phone", "tablet"] as const)(
  "on a %s, a link without a page says so, and leads back",
  async (kind, { open }) => {
    const device = await open(kind);
    const desk = await device.ownWorld();
    const { page } = device;
    await device.load();
    await shown(device);

    await device.openLink("nowhere/at/all");
    const notFound = page.getByText("The page you requested was not found.");
    await notFound.waitFor();
    await device.back();
    await notFound.waitFor({ state: "hidden" });

    // A link closes the alert above the page, even if it leads to that very page.
    const unavailable = alertOf(device, "Feature Unavailable");
    for (const link of ["", "name/nobody"]) {
      await device.openLink("watch/1001");
      await unavailable.waitFor();
      await device.openLink(link);
      await unavailable.waitFor({ state: "detached" });
    }
    await page.getByText("No Content Available.").waitFor();
    await device.back();

    await desk.set({ resource: "Pages()", status: 500 });
    await device.openLink("movies");
    await alertOf(device, "Error").getByRole("button", { name: "Close" }).tap();
    await device.openLink("tv-shows");
    await alertOf(device, "Error").waitFor();
    await device.back();
    await alertOf(device, "Error").waitFor({ state: "detached" });
    await device.back();
    await alertOf(device, "Confirm Exit").waitFor();
  },
);

journey.for(["phone", "tablet"] as const)(
  "a %s asks for each page and the start of each list once",
  async (kind, { open }) => {
    const device = await open(kind);
    const desk = await device.ownWorld();
    const { page } = device;
    let loading = 0;
    page.on("request", () => loading++);
    page.on("requestfinished", () => loading--);
    page.on("requestfailed", () => loading--);
    await device.load();
    for (const link of ["", "most-popular", "most-recent", "help/about", "name/Odalys Finch"]) {
      if (link) await device.openLink(link);
      const starts: string[] = [];
      const isQuiet = async () => {
        await page.evaluate(() => new Promise((resolve) => requestIdleCallback(resolve))); // a busy machine takes its time to ask
        const requests = await desk.requests();
        for (const { path, options } of requests)
          if (/^Pages\(|\/Items$/.test(path) && !options.$skip) starts.push(path);
        return requests.length + loading === 0 && starts.some((path) => path.endsWith("/Items"));
      };
      await expect.poll(isQuiet, { interval: 300 }).toBe(true);
      expect(starts).toEqual([...new Set(starts)]);
    }
  },
);
