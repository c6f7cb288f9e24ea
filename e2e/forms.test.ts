import { expect } from "vitest";
import { journey } from "./journey";
import { staySignedIn } from "./staySignedIn";

/** The paths of the forms, with the titles of their pages. The first is for users without an account. */
const forms = [
  ["register", /Create your account|to register/],
  ["account/edit", "Edit Account Details"],
  ["account/change-password", "Change Password"],
  ["account/profiles/new", "Add New Profile"],
  ["account/profiles/edit", "Edit Profile"],
  ["account/add-card", "New Credit Card Details"],
  ["account/add-credit", "Add Credit to Wallet"],
  ["account/profiles/redeem-voucher", "Redeem Voucher"],
  ["movie/1001/checkout", "How would you like to pay?"],
] as const;

journey.for(["phone", "tablet"] as const)(
  "on a %s, a form keeps its fields when the network fails",
  { timeout: 90_000 },
  async (kind, { open }) => {
    const device = await open(kind);
    const desk = await device.ownWorld();
    const { page } = device;
    const alert = page.getByRole("dialog", { name: "No Network Connection" });
    await device.load();
    for (const [path, name] of forms) {
      if (path === "account/edit") {
        await staySignedIn(page, desk, "ada");
        await device.load();
      }
      await device.launched();
      await device.openLink(path);
      await page.getByRole("heading", { name }).filter({ visible: true }).first().waitFor();
      await page.waitForTimeout(500); // until the lists to choose from have come
      for (let i = 0; i < 2; i++) await page.evaluate(fill); // a choice may bring more to fill in
      const typed = await page.evaluate(read);
      expect(typed, path).toContain("12");
      await page.context().setOffline(true);
      await alert.waitFor();
      await page.context().setOffline(false);
      await alert.waitFor({ state: "detached" });
      await page.waitForTimeout(500); // the page loads its data anew, which must change nothing
      expect(await page.evaluate(read), path).toEqual(typed);
    }
  },
);

/** Fills in every field that can be filled in. */
function fill(): Promise<number> {
  for (const input of document.querySelectorAll<HTMLInputElement | HTMLSelectElement>("input, select")) {
    if (!input.checkVisibility({ visibilityProperty: true }) || input.disabled) continue;
    if (input instanceof HTMLSelectElement)
      input.selectedIndex = [...input.options].findIndex(({ value, disabled }) => value && !disabled);
    else if (/checkbox|radio/.test(input.type)) {
      if (!input.checked && !document.querySelector(`[name="${input.name}"]:checked`)) input.click();
      continue;
    } else input.value = "12";
    for (const event of ["input", "change"]) input.dispatchEvent(new Event(event, { bubbles: true }));
  }
  return new Promise((resolve) => setTimeout(resolve, 100));
}

function read(): string[] {
  return [...document.querySelectorAll<HTMLInputElement | HTMLSelectElement>("input, select")]
    .filter((input) => input.checkVisibility({ visibilityProperty: true }))
    .map((input) =>
      /radio|checkbox/.test(input.type) ? String((input as HTMLInputElement).checked) : input.value,
    );
}
