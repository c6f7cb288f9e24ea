import { expect } from "vitest";
import { journey } from "./journey";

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
