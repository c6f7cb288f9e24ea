import type { Locator } from "playwright-core";
import { expect } from "vitest";
import { journey, type Device } from "./journey";

const kinds = ["phone", "tablet"] as const;

async function openToolkit(open: (kind: Device["kind"]) => Promise<Device>, kind: Device["kind"] = "phone") {
  const device = await open(kind);
  const { page } = device;
  await page.goto("/toolkit/");
  const button = (name: string) => page.getByRole("button", { name, exact: true });
  await button("Create account").waitFor();

  /** Scrolls an element into view, and gives its middle. */
  const find = async (thing: Locator) => {
    await thing.scrollIntoViewIfNeeded();
    const { x, y, width, height } = (await thing.boundingBox())!;
    return { x: x + width / 2, y: y + height / 2 };
  };
  const tap = async (thing: Locator) => {
    await device.press(await find(thing));
    await device.lift();
  };
  return { device, page, button, find, tap };
}

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

journey("a button acts once, when the finger is lifted over it", async ({ open }) => {
  const { device, page, button, find } = await openToolkit(open);
  const taps = page.getByText(/^(Nothing tapped yet|Tapped .*)$/);
  const at = await find(button("Strong"));
  await device.press(at);
  await pause(50);
  expect(await taps.textContent()).toBe("Nothing tapped yet");
  await device.lift();
  await expect.poll(() => taps.textContent()).toBe("Tapped once");

  await device.press(at);
  await device.moveTo({ x: at.x, y: at.y + 60 }, 50);
  await device.lift();
  await pause(50);
  expect(await taps.textContent()).toBe("Tapped once");
});

journey("a list follows the finger, stretches at its end and glides on", async ({ open }) => {
  const { device, page, find } = await openToolkit(open);
  const list = page.getByRole("list", { name: "Films" });
  const { x, y } = await find(list);
  /** How far the list has scrolled, by where its first film in the page stands. */
  const scrolled = () =>
    list.evaluate((list) => {
      const row = list.querySelector("[role=listitem]")!;
      const film = Number(/(\d+) {2}·/.exec(row.textContent)![1]);
      return (film - 1) * 64 - (row.getBoundingClientRect().top - list.getBoundingClientRect().top);
    });
  /** Waits until the list has come to rest, and gives its place. */
  const rest = async () => {
    for (let last = NaN, now = await scrolled(); ; now = await scrolled()) {
      if (now === last) return now;
      last = now;
      await pause(100);
    }
  };

  await device.press({ x, y });
  await device.moveTo({ x, y: y + 48 });
  await expect.poll(scrolled).toBe(-20);
  await device.lift();
  expect(await rest()).toBe(0);

  await device.press({ x, y });
  await device.moveTo({ x, y: y - 108 });
  await pause(100);
  await device.lift();
  expect(await rest()).toBe(100);

  await device.swipe({ x, y }, { x, y: y - 100 }, 60);
  expect(await rest()).toBeGreaterThan(120);
  // Each of these swipes began on a film, and none has given it a star.
  const stars = page.getByRole("list", { name: "Films" }).locator("[aria-pressed=true]");
  expect(await stars.count()).toBe(0);
});

journey("a form says what is wrong when it is sent, and takes what is right", async ({ open }) => {
  const { page, button, tap } = await openToolkit(open);
  const field = (name: string) => page.getByRole("textbox", { name, exact: true });
  const isInvalid = async (name: string, invalid: boolean) =>
    expect.poll(() => field(name).getAttribute("aria-invalid")).toBe(String(invalid));
  const message = page.getByText("Please enter your name");

  await tap(field("Name"));
  await tap(field("Email"));
  await isInvalid("Name", true);
  expect(await message.count()).toBe(0);
  await tap(button("Create account"));
  await message.waitFor();

  await tap(field("Name"));
  await page.keyboard.type("Ada <i>");
  await tap(field("Email"));
  await isInvalid("Name", false);
  await page.keyboard.type("ada@vantori.example");
  const country = page.getByRole("combobox", { name: "Country" }).first();
  await tap(country);
  await expect.poll(() => country.evaluate((select) => select.matches(":open"))).toBe(true);
  await page.keyboard.press("Escape");
  await country.selectOption("Ireland");
  for (const name of ["Password", "Password once more"]) {
    await tap(field(name).last());
    await page.keyboard.type("longest winter");
  }
  await tap(button("Create account"));
  await page.getByText("Welcome, Ada <i>.").waitFor();
});

journey("markup is bold where it may be, and harmless text where not", async ({ open }) => {
  const { page } = await openToolkit(open);
  const asked: string[] = [];
  page.on("request", (request) => asked.push(request.url()));
  const typed = "Very <b>bold</b> <img src='/x.png' onerror='document.title = 1'>";
  await page.getByRole("textbox", { name: "Text with markup" }).fill(typed);
  const shown = page.getByText("Very bold <img src='/x.png' onerror='document.title = 1'>");
  await shown.waitFor();
  expect(await shown.locator("b").textContent()).toBe("bold");
  await pause(100);
  expect([asked, await page.title()]).toEqual([[], "Vantori toolkit"]);
});

journey.for(kinds)("what a screen reader finds on a %s has a name", async (kind, { open }) => {
  const { page, button, tap } = await openToolkit(open, kind);
  const protocol = await page.context().newCDPSession(page);
  /** What the browser tells a screen reader: the role and name of each thing. */
  const read = async () => {
    const { nodes } = await protocol.send("Accessibility.getFullAXTree");
    return nodes
      .filter(({ ignored }) => !ignored)
      .map(({ role, name }) => `${role?.value} ${name?.value ?? ""}`.trim())
      .filter((node) => !/^(InlineTextBox|generic|none)/.test(node));
  };
  const all = await read();
  const named = /^(button|textbox|combobox|checkbox|radio|slider|heading|list|dialog)$/;
  expect(all.filter((node) => named.test(node))).toEqual([]);
  expect(all.filter((node) => /[\uE000-\uF8FF]/.test(node))).toEqual([]); // glyphs of the icon font
  for (const node of ["heading Toolkit", "list Films", "slider Volume", "checkbox Subtitles", "radio High"])
    expect(all).toContain(node);

  await tap(button("Two at once"));
  await page.getByRole("dialog", { name: "Second" }).waitFor();
  expect(await read()).toEqual([
    "RootWebArea Vantori toolkit",
    "dialog Second",
    "heading Second",
    "StaticText Second",
    "StaticText Close it, and the first one shows.",
    "button OK",
    "StaticText OK",
  ]);
  await button("OK").tap();
  await page.getByRole("dialog", { name: "First" }).waitFor();
  await button("OK").tap();
  // There may be more than before, as more has come into view.
  await expect.poll(read).toEqual(expect.arrayContaining(all));
});

journey("a keyboard reaches everything, and goes on where it was", async ({ open }) => {
  const { page, button } = await openToolkit(open);
  const focused = (name: string) => page.locator(":focus", { hasText: name }).waitFor();
  const press = (key: string) => page.keyboard.press(key);

  await button("Lists").focus();
  await press("Enter");
  await press("Tab");
  await focused("1  ·");
  for (const [key, film] of [
    ["ArrowDown", 2],
    ["PageDown", 6],
    ["End", 3000],
    ["ArrowUp", 2999],
  ] as const) {
    await press(key);
    await focused(`${film}  ·`);
  }
  // The list is one stop, and the row of tiles after it the next.
  await press("Tab");
  await press("ArrowRight");
  await press("Tab");
  await press("Shift+Tab");
  await press("Shift+Tab");
  await focused("2999  ·");

  await button("A message").focus();
  await press("Enter");
  await page.locator(":focus[role=dialog]").waitFor();
  await press("Tab");
  await press("Enter");
  await focused("A message");
});
