import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { expect } from "vitest";
import { build } from "../tools/build.js";
import { journey } from "./journey";
import { replaceBuild } from "./replaceBuild";

journey.for([
  ["phone", "index.mobile.js"],
  ["tablet", "index.tablet.js"],
] as const)("a %s runs its own build", async ([kind, script], { open }) => {
  const device = await open(kind);
  const loaded = device.page.waitForEvent("requestfinished", (request) => request.url().endsWith(script));
  await device.load();
  expect((await (await loaded).response())?.ok()).toBe(true);
  await device.page.evaluate(() => new Promise(requestAnimationFrame));
});

journey("a development build prints nothing as it starts, and why a request failed", async ({ open }) => {
  const folder = await build({ outDir: ".cache/development", mode: "development" });
  const device = await open("phone");
  const { page } = device;
  const desk = await device.ownWorld();
  await replaceBuild(page, await readFile(join(folder, "app/index.mobile.js"), "utf8"));
  const printed: string[] = [];
  page.on("console", (message) => printed.push(message.text()));
  await device.load();
  await page.getByText("version 0.5.15").waitFor();
  expect(printed).toEqual([]);

  await desk.set({ resource: "Pages()", status: 500, code: "1", message: "Out of film" });
  await device.openLink("movies");
  await expect.poll(() => printed.join()).toMatch(/Out of film.*Pages\('movies'\)/s);
});
