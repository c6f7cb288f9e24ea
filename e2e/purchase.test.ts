import { expect } from "vitest";
import type { Desk } from "./Desk";
import { journey, type Device } from "./journey";
import { staySignedIn } from "./staySignedIn";

async function goShopping(device: Device, name: string, offer = "1001-rent-hd"): Promise<Desk> {
  const desk = await device.ownWorld();
  await staySignedIn(device.page, desk, name);
  await device.load();
  await device.launched();
  await device.openLink(`movie/${offer.slice(0, 4)}/checkout?offerId=${offer}`);
  await method(device).locator("option").first().waitFor({ state: "attached" });
  await desk.log();
  return desk;
}

const method = ({ page }: Device) => page.getByLabel("Select payment method");
const button = ({ page }: Device, name: string) => page.getByRole("button", { name, exact: true });

async function enterPin({ page }: Device) {
  await page.getByRole("dialog").getByLabel("PIN").fill("1234");
  await page.keyboard.press("Enter");
}

const charges = async (desk: Desk) => (await desk.log()).filter((entry) => /Checkout|Redeem/.test(entry));

journey("two quick taps rent a film once, and it plays", async ({ open }) => {
  const device = await open("phone");
  const { page } = device;
  const desk = await goShopping(device, "ada");
  await page.getByText("Total Amount: $4.99").waitFor();
  expect(await method(device).evaluate((list: HTMLSelectElement) => list.selectedOptions[0]?.text)).toBe(
    "Visa ending in 4417",
  );
  await button(device, "Purchase").dblclick();
  await page.getByText("Purchase in progress...").waitFor();
  await enterPin(device);
  await page.getByText("Purchase Successful").waitFor();
  expect(await charges(desk)).toEqual(["POST Items('1001')/Checkout"]);
  await button(device, "Watch Now").tap();
  await page.locator("video").waitFor();
});

journey("a purchase whose answer is lost ends in its receipt, above the film's page", async ({ open }) => {
  const device = await open("tablet");
  const { page } = device;
  const desk = await goShopping(device, "ada");
  await desk.set({ resource: "Items()/Checkout", answer: "dropped", times: 1 });
  await button(device, "Purchase").tap();
  await enterPin(device);
  await page.getByText("Salt for the Tide is ready to watch.").waitFor();
});

journey("a voucher fills the wallet, which then pays", async ({ open }) => {
  const device = await open("phone");
  const { page } = device;
  const desk = await goShopping(device, "ada");
  await method(device).selectOption("Redeem Voucher");
  await page.getByLabel("Voucher Code").fill("GOODFILMWITHMORECORN");
  await button(device, "Redeem").tap();
  await enterPin(device);
  await page.getByText("Your wallet has been credited $15.00.").waitFor();
  await page.getByText("Remaining Balance: $10.55").waitFor();
  await button(device, "Purchase").tap();
  await page.getByText("Purchase Successful").waitFor();
  expect(await charges(desk)).toEqual(["POST RedeemSystemVoucher", "POST Items('1001')/Checkout"]);
});

journey("a refused card leaves the checkout as it was, for another try", async ({ open }) => {
  const device = await open("phone");
  const { page } = device;
  await goShopping(device, "broke");
  await button(device, "Purchase").tap();
  await enterPin(device);
  const alert = page.getByRole("dialog");
  await alert.getByText("Payment Rejected").first().waitFor();
  await alert.getByRole("button").last().tap();
  await alert.waitFor({ state: "detached" });
  expect(await button(device, "Purchase").isEnabled()).toBe(true);
  await method(device).selectOption("Add New Credit Card");
  await button(device, "Purchase").tap();
  await page.getByText("Please enter the CVV Number").waitFor();
});

journey("who leaves while a purchase runs hears how it has ended", async ({ open }) => {
  const device = await open("phone");
  const { page } = device;
  const desk = await goShopping(device, "ada");
  await button(device, "Purchase").tap();
  await desk.set({ resource: "Items()/Checkout", delay: 1000 });
  await enterPin(device);
  await page.getByRole("dialog").waitFor({ state: "detached" });
  await device.back();
  await page.getByRole("dialog").getByText("Salt for the Tide is ready to watch.").waitFor();
});
