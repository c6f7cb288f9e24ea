import { expect } from "vitest";
import { journey } from "./journey";

journey.for(["phone", "tablet"] as const)(
  "a %s without a form to sign in says so at home, whatever needs an account",
  async (kind, { open }) => {
    const device = await open(kind);
    const { page } = device;
    await device.load();
    const footer = page.getByText("version 0.5.15");
    await footer.waitFor();
    const alert = page.getByRole("dialog", { name: "Feature Unavailable" });
    for (const link of ["account", "account/profiles/bookmarks"]) {
      await device.openLink(link);
      await alert.getByRole("button", { name: "Close" }).tap();
      await alert.waitFor({ state: "detached" });
      await footer.waitFor();
    }
    expect(await page.getByRole("dialog").count()).toBe(0);
  },
);
