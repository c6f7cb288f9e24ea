import { expect } from "vitest";
import { journey } from "./journey";
import { staySignedIn } from "./staySignedIn";

journey.for(["phone", "tablet"] as const)(
  "on a %s, a show leads to its seasons, and Back to the episode that one came from",
  async (kind, { open }) => {
    const device = await open(kind);
    const { page } = device;
    await device.load();
    await device.launched();
    await device.openLink("show/2001");
    const selector = page.getByRole("combobox", { name: "Season" });
    await expect.poll(() => selector.getByRole("option").allTextContents()).toHaveLength(1 + 15);

    await page.getByRole("button", { name: "Season 2" }).tap();
    await page.getByRole("tab", { name: "Episodes (24)", selected: true }).waitFor();
    expect(await page.getByRole("heading", { name: "Harbour Row" }).isVisible()).toBe(true);
    expect(await selector.inputValue()).toBe("Season 2");
    const rows = page.getByRole("tabpanel").getByRole("button");
    const more = rows.filter({ hasText: "Load More" });
    expect(await rows.count()).toBe(8 + 1);
    await more.tap();
    await more.tap();
    await expect.poll(() => rows.filter({ hasNotText: "Load More" }).count()).toBe(24);
    expect(await more.isVisible()).toBe(false);

    const row = rows.nth(19);
    await row.scrollIntoViewIfNeeded();
    const place = await row.boundingBox();
    await row.tap();
    await row.waitFor({ state: "hidden" });
    await device.back();
    await row.waitFor();
    await expect.poll(() => row.boundingBox()).toEqual(place);
  },
);

journey("on a tablet, an episode that one can't watch yet is for sale beside its row", async ({ open }) => {
  const device = await open("tablet");
  const { page } = device;
  const desk = await device.ownWorld();
  await staySignedIn(page, desk, "broke");
  await device.load();
  await device.launched();
  await device.openLink("season/201101");
  const buy = page.getByRole("button", { name: /^Buy \S/ });
  await buy.first().tap();
  await page.getByText("Feature Unavailable").waitFor();
  expect(await page.getByRole("tab", { name: /^Episodes/ }).isVisible()).toBe(true);
});
