import { DataScreen } from "app/screen/DataScreen";
import { ScreenModel } from "app/screen/ScreenModel";
import { ScreenLayerView } from "store/app/layer/screen/ScreenLayerView";
import { DataScreenView } from "store/view/screen/DataScreenView";
import { ScreenType } from "store/view/screen/ScreenType";
import { afterEach, beforeEach, expect, test } from "vitest";
import { set } from "zcore/set";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";

/** A screen as high as its content, which comes later. */
class Page extends DataScreenView {
  constructor() {
    super();
    this.bottom = null;
  }

  override prepareForReuse(): void {
    this.height = 0;
  }
}

const layer = new ScreenLayerView();
let screens: ScreenModel;

beforeEach(() => {
  screens = new ScreenModel();
  layer.data = screens.stack;
  Lib.display.addChild(layer);
});
afterEach(() => Lib.display.removeChild(layer));

const frame = () => new Promise(requestAnimationFrame);

async function show(screen: DataScreen, height: number) {
  screens.moveTo(screen);
  await frame();
  await frame();
  layer.activeView!.height = height;
  await frame();
  await frame();
  return layer.components.element;
}

const page = (data: string) => set(new DataScreen(ScreenType.Page, Page, false), { data });

test("a screen is found again where it was left, and a new one begins at its top", async () => {
  const [home, movie] = [page("home"), page("movie")];
  const element = await show(home, 2000);
  element.scrollTop = 800;
  await frame();
  expect((await show(movie, 2000)).scrollTop).toBe(0);
  await show(home, 2000);
  expect(element.scrollTop).toBe(800);
});

test.each([
  ["as soon as the layer can scroll that far", null, 800],
  ["unless the user touches it first", "pointerdown", 0],
])(
  "a screen whose content comes in steps is found again where it was left %s",
  async (_, touch, expected) => {
    const home = page("home");
    const element = await show(home, 2000);
    element.scrollTop = 800;
    await frame();
    await show(page("movie"), 2000);
    screens.moveTo(home);
    for (const height of [2000, 300, 900, 2000]) {
      await frame();
      if (height === 900 && touch) element.dispatchEvent(new Event(touch));
      layer.activeView!.height = height;
    }
    await frame();
    await frame();
    expect(element.scrollTop).toBe(expected);
  },
);

class Full extends DataScreenView {}

class Bare extends Full {
  override showFooter = false;
}

test.each([
  ["follows a long screen", Page, 2000, 2046, [2000, 2046]],
  ["stands at the bottom under a short screen", Page, 300, 640, [594, 640]],
  ["takes its room from a screen that fills the layer", Full, 594, 640, [594, 640]],
  ["is hidden for a screen without a footer", Bare, 640, 640, null],
])("the footer %s", async (_, view, height, scrolls, footer) => {
  await show(page("home"), 2000); // the footer comes and goes
  const element = await show(new DataScreen(ScreenType.Page, view, false), height);
  const { top, bottom } = layer.footer.element.getBoundingClientRect();
  expect([layer.activeView!.height, element.scrollHeight]).toEqual([height, scrolls]);
  expect(layer.footer.visible ? [top, bottom] : null).toEqual(footer);
});

test.each([
  [-1, 600],
  [450, 450],
  [700, 600],
])("a sibling season stays where the user is, but no lower than %s", async (limit, expected) => {
  const [season, sibling] = [page("season 1"), page("season 2")];
  const element = await show(season, 2000);
  element.scrollTop = 600;
  await frame();
  sibling.state.data = { maintainScrollY: limit };
  expect((await show(sibling, 2000)).scrollTop).toBe(expected);
});
