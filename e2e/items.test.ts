import { expect } from "vitest";
import { journey } from "./journey";

journey.for(["phone", "tablet"] as const)(
  "on a %s, a film's tile leads to its page, and a name there to the person's",
  async (kind, { open }) => {
    const device = await open(kind);
    const { page } = device;
    await device.load();
    const tile = kind === "phone" ? "button" : "link";
    await page.getByRole(tile, { name: "Salt for the Tide" }).first().tap();
    const title = page.getByRole("heading", { name: "Salt for the Tide" });
    await title.waitFor();
    for (const text of ["Released", "104 min", "Cast & Crew"]) await page.getByText(text).first().waitFor();
    if (kind === "tablet")
      expect(await title.evaluate((element) => element.getBoundingClientRect().top)).toBeGreaterThan(385);

    const name = page.getByRole("button", { name: "Hedda Montrose" });
    await name.scrollIntoViewIfNeeded();
    const place = await name.boundingBox();
    await name.tap();
    await name.waitFor({ state: "hidden" });
    await device.back();
    await name.waitFor();
    await expect.poll(() => name.boundingBox()).toEqual(place);

    await device.back();
    await title.waitFor({ state: "hidden" });
  },
);

journey.for(["phone", "tablet"] as const)(
  "a %s shows a film that it knows at once, and the rest when that comes",
  async (kind, { open }) => {
    const device = await open(kind);
    const desk = await device.ownWorld();
    const { page } = device;
    await device.load();
    const tile = page.getByRole(kind === "phone" ? "button" : "link", { name: "One Small Sandwich" }).first();
    await tile.waitFor();
    await desk.set({ resource: "Items()", delay: 2000, status: 500 });
    await tile.tap();
    const title = page.getByRole("heading", { name: "One Small Sandwich" });
    const rest = page.getByText("hired to hold the flag");
    const alert = page.getByRole("dialog", { name: "Error" });
    await title.waitFor();
    expect([await rest.isVisible(), await alert.count()]).toEqual([false, 0]);

    await alert.waitFor();
    expect(await title.isVisible()).toBe(true);
    await desk.set({ resource: "Items()" });
    await alert.getByRole("button", { name: "Retry" }).tap();
    await rest.waitFor();
    expect([await title.count(), await alert.count()]).toEqual([1, 0]);
    await device.back();
    await title.waitFor({ state: "hidden" });
  },
);
