import { expect } from "vitest";
import { journey, type Device } from "./journey";
import { staySignedIn } from "./staySignedIn";

const prompt = ({ page }: Device, name: string) => page.getByRole("dialog", { name });
const field = ({ page }: Device, place: number) => page.locator("form input:visible").nth(place);
const isMarked = (device: Device, place: number) => field(device, place).getAttribute("aria-invalid");
const hasFocus = (device: Device, place: number) =>
  field(device, place).evaluate((input) => input === document.activeElement);

/** Types into the form's inputs, one after the other, and sends them. */
async function fill(device: Device, ...values: string[]) {
  for (const [place, value] of values.entries()) await field(device, place).fill(value);
  await device.page.getByRole("button", { name: "Save" }).tap();
}

const tokens = ({ page }: Device) =>
  page.evaluate(() =>
    [localStorage, sessionStorage].flatMap((storage) =>
      Object.keys(storage).filter((key) => key.endsWith("Tokens")),
    ),
  );

journey.for(["phone", "tablet"] as const)(
  "on a %s, a user without a PIN chooses one to sign in, or is signed out",
  async (kind, { open }) => {
    const device = await open(kind);
    const { page } = device;
    const greeting = page.getByRole("heading", { name: "WELCOME TO VANTORI" });
    const signIn = async () => {
      await device.openLink("account/library");
      await prompt(device, "Please Sign In").getByLabel("Email").fill("new@vantori.example");
      await prompt(device, "Please Sign In").getByLabel("Password").fill("popcorn");
      await page.keyboard.press("Enter");
      await greeting.waitFor();
    };
    const desk = await device.ownWorld();
    await device.start();

    await signIn();
    await device.back();
    await greeting.waitFor({ state: "hidden" });
    expect([await tokens(device), await page.getByRole("dialog").count()]).toEqual([[], 0]);

    await signIn();
    await field(device, 0).fill("12");
    await desk.log();
    await page.getByRole("button", { name: "Sign In" }).tap();
    await page.waitForTimeout(300); // no request must follow
    expect(await field(device, 0).inputValue()).toBe("12");
    expect(await desk.log()).not.toContain("GET UserAccounts('new')");
    await fill(device, "12a4", "1234");
    await page.getByText(/numeric.*do not match/s).waitFor();
    await fill(device, "1234", "1234");
    await prompt(device, "Success").getByText("Your PIN has been set").waitFor();
    await device.back();
    await greeting.waitFor({ state: "hidden" });
    await page.getByRole("button", { name: "Bookmarks", exact: true }).waitFor();
    expect(await tokens(device)).toHaveLength(2);
  },
);

journey(
  "a start asks for the first PIN, whatever becomes of the network, and then follows its link",
  async ({ open }) => {
    const device = await open("phone");
    const { page } = device;
    await staySignedIn(page, await device.ownWorld(), "new");
    await page.addInitScript(() => (window.launchUrl = "vantori://movie/1001"));
    await device.load();
    await field(device, 1).waitFor();
    await field(device, 0).fill("1234");
    for (const offline of [true, false]) {
      await page.context().setOffline(offline);
      await prompt(device, "No Network Connection").waitFor({ state: offline ? "visible" : "detached" });
    }
    expect(await field(device, 0).inputValue()).toBe("1234");
    await fill(device, "1234", "1234");
    await prompt(device, "Success").getByRole("button", { name: "OK" }).tap();
    await page.getByRole("heading", { name: "Salt for the Tide" }).waitFor();
    await device.back();
    await page.getByText("JUST ADDED").waitFor();
    await device.openLink("register"); // leads home, since the user has an account
    await device.back();
    await prompt(device, "Confirm Exit").waitFor();
  },
);

journey.for(["phone", "tablet"] as const)(
  "on a %s, password and PIN are changed by the old ones",
  async (kind, { open }) => {
    const device = await open(kind);
    const { page } = device;
    const desk = await device.ownWorld();
    await staySignedIn(page, desk, "ada");
    await device.start();
    const succeed = async (text: string) => {
      await prompt(device, "Success").getByText(text).waitFor();
      await prompt(device, "Success").getByRole("button", { name: "OK" }).tap();
      await field(device, 0).waitFor({ state: "hidden" });
    };

    for (const [path, wrong, right, changed] of [
      ["account/change-password", "popkorn", "popcorn", "Your password has been changed"],
      ["account/profiles/change-pin", "4321", "1234", "Your PIN has been changed"],
    ] as const) {
      await device.openLink(path);
      await expect.poll(() => hasFocus(device, 0)).toBe(true);
      await fill(device, wrong, "123456".slice(-right.length), "123456".slice(-right.length));
      await expect.poll(() => isMarked(device, 0)).toBe("true");
      expect(await field(device, 1).inputValue()).not.toBe("");
      await field(device, 0).fill(right);
      await page.getByRole("button", { name: "Save" }).tap();
      await succeed(changed);
    }
    await page.getByRole("button", { name: "CHANGE PIN" }).waitFor();

    await device.openLink("account/profiles/reset-pin");
    await prompt(device, "Password Required").waitFor();
    expect(await field(device, 0).isDisabled()).toBe(true);
    await device.back();
    await field(device, 0).waitFor({ state: "hidden" });
    await device.openLink("account/profiles/reset-pin");
    await prompt(device, "Password Required").getByLabel("Password").fill("123456");
    await page.keyboard.press("Enter");
    await prompt(device, "Password Required").waitFor({ state: "hidden" });
    await desk.set({ resource: "ChangePinCode", delay: 1000 });
    await fill(device, "5678", "5678");
    await page.getByRole("button", { name: "Cancel" }).tap();
    await succeed("Your PIN has been reset"); // too late to cancel
  },
);
