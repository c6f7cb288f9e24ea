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
