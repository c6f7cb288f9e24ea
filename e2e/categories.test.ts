import { expect } from "vitest";
import type { Desk } from "./Desk";
import { journey, type Device } from "./journey";

/** The tiles or rows that the screen lists. */
const listed = ({ page }: Device) => page.locator(".one-stop > *").filter({ visible: true });
const expectListed = (device: Device) => expect.poll(() => listed(device).count(), { timeout: 10_000 });
const titlesOf = (device: Device) => listed(device).allInnerTexts();
/** The part that scrolls: on tablets the list below its title, on phones the whole screen. */
const scrolled = ({ page }: Device) => page.locator(".scrollable-y").filter({ visible: true }).last();
const scrollTo = (device: Device, y: number) =>
  scrolled(device).evaluate((element, to) => void (element.scrollTop = to), y);
const scrollOf = (device: Device) => scrolled(device).evaluate((element) => element.scrollTop);

/** The requests in the log but for pictures, which may come late for tiles that were left early. */
const askedOf = async (desk: Desk) => (await desk.log()).filter((request) => !request.includes("Image"));

async function expectEachOnce(device: Device, length: number) {
  await expectListed(device).toBe(length);
  await expect.poll(async () => new Set(await titlesOf(device)).size).toBe(length);
}

journey("a phone's category grows by its button, and holds every title once", async ({ open }) => {
  const device = await open("phone");
  const desk = await device.ownWorld();
  const { page } = device;
  const more = page.getByRole("button", { name: "Load More" });
  await device.start("list/most-popular");
  await page.getByText("40 Items").waitFor();
  await expectEachOnce(device, 15);

  await desk.requests();
  await desk.set({ resource: "ItemLists()", delay: 800 });
  await more.scrollIntoViewIfNeeded();
  const { x, y } = (await more.boundingBox())!;
  await Promise.all([1, 2, 3].map(() => page.touchscreen.tap(x + 20, y + 20)));
  await expectEachOnce(device, 30);
  const asked = (await desk.log()).filter((request) => request.includes("ItemLists"));
  expect(asked).toHaveLength(1);
  // None of the taps has opened a title that came under the finger.
  await page.getByText("40 Items").waitFor();

  await more.focus();
  await page.keyboard.press("Enter");
  await expectEachOnce(device, 40);
  await expect.poll(() => more.isVisible()).toBe(false);
  const focused = await page.evaluate(() => {
    const row = document.activeElement!;
    return [...row.parentElement!.children].indexOf(row);
  });
  expect(focused).toBe(30);
});

journey("a tablet's category grows as it is scrolled, and is found again as it was", async ({ open }) => {
  const device = await open("tablet");
  const desk = await device.ownWorld();
  const { page } = device;
  await device.start("most-recent");
  await page.getByText("95 Episodes").waitFor();
  await expectListed(device).toBe(30);
  const tiles = await Promise.all([0, 1, 2, 3].map((i) => listed(device).nth(i).boundingBox()));
  expect(tiles.map((tile) => tile!.y === tiles[0]!.y)).toEqual([true, true, true, false]);
  expect(tiles[0]).toMatchObject({ width: 301, height: 169 });
  for (const length of [60, 90, 95]) {
    await scrollTo(device, 1e6);
    await expectListed(device).toBe(length);
  }
  await expect.poll(async () => new Set(await titlesOf(device)).size).toBe(95);

  await scrollTo(device, 3000);
  for (const [link, title] of [
    ["movies", "Movies"],
    ["tv-shows", "All Shows"],
    ["simulcasts", "Simulcasts"],
  ] as const) {
    await device.openLink(link);
    await page.getByRole("heading", { name: title }).waitFor();
    await expectListed(device).toBeGreaterThan(24);
  }
  await desk.requests();
  for (let i = 0; i < 3; i++) await device.back();
  await expectListed(device).toBe(95);
  expect(await scrollOf(device)).toBe(3000);
  expect(await askedOf(desk)).toEqual([]);
});

journey("a page whose list has failed loads it once asked for again", async ({ open }) => {
  const device = await open("phone");
  const desk = await device.ownWorld();
  const { page } = device;
  const failure = page.getByText("Error loading data");
  await device.start();
  const films = { resource: "ItemLists('movies')/Items" };
  await desk.set({ ...films, status: 500 });
  await device.openLink("movies");
  await failure.waitFor();
  await desk.set(films);
  await page.getByRole("button", { name: "Menu" }).tap();
  await page.getByRole("button", { name: "MOVIES" }).tap();
  await expectListed(device).toBe(15);

  const help = { resource: "ItemLists('help-about')/Items" };
  await desk.set({ ...help, status: 500 });
  await device.openLink("help/about");
  await failure.waitFor();
  await desk.set(help);
  await failure.tap();
  await page.getByText("Vantori is a video store").waitFor();

  await desk.set({ resource: "ItemLists('shows')/Items", status: 404, times: 1 });
  await device.openLink("tv-shows");
  await page.getByText("The page you requested was not found.").waitFor();
  await page.getByRole("button", { name: "Menu" }).tap();
  await page.getByRole("button", { name: "ALL SHOWS" }).tap();
  await expectListed(device).toBe(15);
});

journey.for(["phone", "tablet"] as const)(
  "a %s leaves no hole for an entry of no known kind",
  async (kind, { open }) => {
    const device = await open(kind);
    await device.start("list/odd-one-out");
    await expectListed(device).toBeGreaterThan(14);
    const more = device.page.getByRole("button", { name: "Load More" });
    if (kind === "phone") for (let i = 0; i < 2; i++) await more.tap();
    else await scrollTo(device, 1e6);
    await expectEachOnce(device, 39);
  },
);

journey.for([
  ["phone", "0 Items"],
  ["tablet", "No Items Found"],
] as const)("a %s says that a category is empty", async ([kind, count], { open }) => {
  const device = await open(kind);
  const desk = await device.ownWorld();
  const { page } = device;
  await desk.set({ emptyList: "simulcasts" });
  await device.start("simulcasts");
  await page.getByText("Looks like we have no simulcasts available, ").waitFor();
  await page.getByText(count).waitFor();
  expect(await page.getByText("No Items Available.").filter({ visible: true }).count()).toBe(0);
});

journey("a phone lists the genres by their names", async ({ open }) => {
  const device = await open("phone");
  const { page } = device;
  await device.start("tv-genres");
  await expectListed(device).toBe(15);
  await page.getByRole("button", { name: "Drama" }).tap();
  await page.getByRole("heading", { name: "Drama" }).waitFor();
});

journey.for(["phone", "tablet"] as const)("Back on a %s leads to the same place", async (kind, { open }) => {
  const device = await open(kind);
  const desk = await device.ownWorld();
  const { page } = device;
  const row = page.locator(".one-stop:visible").nth(2);
  const tile = row.locator("> *").nth(2);
  await device.start();
  await page.getByText(/^all \(12\)$/i).waitFor();
  await scrollTo(device, 700);
  const { y } = (await tile.boundingBox())!;
  await device.swipe({ x: 340, y: y + 30 }, { x: 140, y: y + 30 });
  await page.waitForTimeout(1000); // until the row stands still
  await expect.poll(() => askedOf(desk), { interval: 500 }).toEqual([]); // home loads its last rows in its own time
  const place = await tile.boundingBox();
  expect(await row.evaluate((element) => element.scrollLeft)).toBeGreaterThan(100);

  await page.getByText(/^all \(12\)$/i).tap();
  await page.getByText("12 Items").waitFor();
  await expectListed(device).toBe(12);
  for (const [link, title] of [
    ["movies", "Movies"],
    ["tv-shows", "All Shows"],
  ] as const) {
    await device.openLink(link);
    await page.getByRole("heading", { name: title }).waitFor();
    await expectListed(device).toBeGreaterThan(14);
  }
  await desk.requests();
  for (let i = 0; i < 3; i++) await device.back();
  await expect.poll(() => tile.boundingBox()).toEqual(place);
  expect(await askedOf(desk)).toEqual([]);
});

journey("a tablet shows the first genre, whose title opens the others", async ({ open }) => {
  const device = await open("tablet");
  const { page } = device;
  await device.start();
  const menu = page.getByRole("button", { name: "Menu" }); // pages of the menu show this button in place of Back
  await device.openLink("tv-genres/drama");
  await page.getByRole("button", { name: "Drama", expanded: false }).waitFor();
  await menu.waitFor();
  await device.openLink("tv-genres");
  const title = page.getByRole("button", { name: "Adventure", expanded: false });
  await title.waitFor();
  await menu.waitFor();
  await title.tap();
  const panel = page.getByRole("button", { name: "Animation" });
  await panel.waitFor();
  expect(await page.getByRole("button", { name: "Adventure", expanded: true }).count()).toBe(1);
  await page.getByRole("button", { name: "Drama" }).tap();
  await page.getByRole("button", { name: "Drama", expanded: false }).waitFor();
  await expectListed(device).toBe(9);
});

journey.for(["phone", "tablet"] as const)(
  "a %s shows articles, runs nothing in them, and follows their links within the app",
  async (kind, { open }) => {
    const device = await open(kind);
    const { page } = device;
    await device.start("help/about");
    await page.getByText("Vantori is a video store for people who miss the shelves.").waitFor();
    await device.openLink("help/house-style");
    await page.getByText("Somebody once sent us this paragraph.").tap();
    await page.getByText("A prize").tap();
    await page.getByText("what the staff likes").tap();
    await page.getByText("12 Items").waitFor();
    await device.back();
    await page.getByText("We printed none of it.").waitFor();
    expect(await page.evaluate(() => "tookOver" in window)).toBe(false);
    expect(page.context().pages()).toHaveLength(1);
  },
);
