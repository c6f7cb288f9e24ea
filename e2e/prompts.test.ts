import { expect } from "vitest";
import { journey, type Device } from "./journey";

const prompt = ({ page }: Device, name: string) => page.getByRole("dialog", { name });

journey.for(["phone", "tablet"] as const)(
  "on a %s, a sign-in with a wrong password can be tried again",
  async (kind, { open }) => {
    const device = await open(kind);
    const desk = await device.ownWorld();
    const { page } = device;
    await device.start("account/library");
    const form = prompt(device, "Please Sign In");
    await form.getByRole("button", { name: "Sign In" }).tap();
    await form.getByText("Please enter your email address").waitFor();

    await form.getByLabel("Email").fill("ada@vantori.example");
    await form.getByLabel("Password").fill("popkorn");
    await page.keyboard.press("Enter");
    await form.getByText("Incorrect account details.").waitFor();
    expect(await form.getByLabel("Email").inputValue()).toBe("ada@vantori.example");

    await desk.log();
    const refused = page.locator("[aria-invalid=true]:focus");
    await form.getByLabel("Password").and(refused).fill("popcorn");
    await page.keyboard.press("Enter");
    await page.keyboard.press("Enter");
    await form.waitFor({ state: "detached" });
    const tries = (await desk.log()).filter((entry) => entry === "POST GetUserAccountToken");
    expect(tries).toHaveLength(1);
  },
);

journey("closing the sign-in prompt leads back home", async ({ open }) => {
  const device = await open("phone");
  await device.start();
  const form = prompt(device, "Please Sign In");
  const email = form.getByLabel("Email");
  for (let i = 0; i < 2; i++) {
    await device.openLink("account/library");
    await form.waitFor();
    await expect.poll(() => form.evaluate((element) => element === document.activeElement)).toBe(true);
    expect(await email.getAttribute("aria-invalid")).not.toBe("true");
    await email.tap();
    await device.back();
    await form.waitFor({ state: "detached" });
  }
  await device.back();
  await prompt(device, "Confirm Exit").waitFor();
});
