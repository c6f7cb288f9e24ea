import { CategoryAction } from "store/api/category/CategoryAction";
import { TMovie } from "store/api/item/TMovie";
import { TAction } from "store/api/TAction";
import { usePictures } from "store/api/util/usePictures";
import { ProgressIndicatorView } from "store/page/entry/common/ProgressIndicatorView";
import { HeroViewSmall } from "store/page/entry/touch/HeroViewSmall";
import { PackshotImage } from "store/view/control/packshot/PackshotImage";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { ManualClock } from "zcore/util/ManualClock";
import { Timer } from "zcore/util/Timer";
import { Application } from "zui/container/Application";
import { ButtonEvent } from "zui/control/ButtonEvent";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { Touch } from "zui/event/Touch";
import { Lib } from "zui/Lib";
import { TimeTween } from "zui/transition/TimeTween";
import { swipe } from "../../../../../tools/finger";

const MISSING = "missing.png";
const picture = (id: string) =>
  `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"><desc>${id}</desc></svg>`)}`;

const realClock = Timer.clock;
let clock: ManualClock;
let app: Application;
let hero: HeroViewSmall;

beforeEach(() => {
  Timer.clock = clock = new ManualClock();
  const special: Partial<Record<string, string>> = { none: MISSING, broken: "data:image/png,broken" };
  onTestFinished(usePictures(({ id }) => special[id] ?? picture(id), MISSING));
  app = Lib.display.addChild(new Application(), { all: 0 });
  hero = app.addComponent(new HeroViewSmall());
});

afterEach(() => {
  Lib.display.removeChild(app);
  Timer.clock = realClock;
});

const films = (...ids: string[]) => ids.map((id) => new TMovie(null, id, id));
const button = () => hero.element.querySelector('[role="button"]')!;
/** Waits until the hero shows the film, or grey in place of its picture. */
const seen = (id: string) => expect.poll(() => button().getAttribute("aria-label")).toBe(id);

test("films take turns, whether or not they have a picture", async () => {
  hero.show(films("a", "broken", "none", "b"));
  for (const id of ["a", "broken", "none", "b", "a"]) {
    await seen(id);
    clock.advance(5499);
    expect(button().getAttribute("aria-label")).toBe(id);
    clock.advance(1);
  }
});

test("an empty list takes no room, and the next one has its own", () => {
  const heights = [[], films("a"), [], null].map((items) => {
    if (items) hero.show(items);
    else hero.prepareForReuse();
    Node.validator.validate();
    return hero.height > 0;
  });
  expect(heights).toEqual([false, true, false, true]);
});

test("a film stays while a layer covers it, and afterwards has its whole time", async () => {
  hero.show(films("a", "b"));
  await seen("a");
  clock.advance(5000);
  hero.paused = true;
  clock.advance(60_000);
  hero.paused = false;
  clock.advance(5499);
  await seen("a");
  clock.advance(1);
  await seen("b");
});

test("films take no turns while the hero is scrolled out of sight", async () => {
  hero.show(films("a", "b"));
  await seen("a");
  const scrollTo = async (y: number) => {
    app.element.style.transform = `translateY(${y}px)`;
    for (let i = 0; i < 3; i++) await new Promise(requestAnimationFrame);
  };
  await scrollTo(-5000);
  clock.advance(60_000);
  await scrollTo(0);
  await seen("a");
  clock.advance(5500);
  await seen("b");
});

test.each([
  ["has come", "first", () => seen("first")],
  ["has failed", "broken", () => seen("broken")],
  ["takes long", "slow", () => clock.advance(3000)],
] as const)("tiles load one at a time until the first picture %s", async (_, id, ended) => {
  hero.show(films(id));
  Node.validator.validate();
  const tiles = [1, 2, 3].map((tile) => app.addChild(new PackshotImage(), { url: picture(`${id} ${tile}`) }));
  Node.validator.validate();
  const begun = () => tiles.filter(({ element }) => element.hasAttribute("src")).length;
  expect(begun()).toBe(1);
  await ended();
  expect(begun()).toBe(3);
});

test("a swipe turns to the next film, and ends the turns", async () => {
  hero.show(films("a", "b", "c"));
  await seen("a");
  await swipe([300, 50], [120, 50]);
  await seen("b");
  clock.advance(60_000);
  await swipe([120, 50], [300, 50]);
  await seen("a");
});

test("the film under a finger stays until it lifts, and a tap on the dots opens none", async () => {
  const opened = vi.fn(() => true);
  app.dispatcher.add(opened, ButtonEvent.BUTTON_ACTIONED);
  hero.show(films("a", "b"));
  await seen("a");
  const touch = new Touch(100, 50);
  Touch.start(touch);
  clock.advance(60_000);
  expect(button().getAttribute("aria-label")).toBe("a");
  touch.complete();
  expect(opened).toHaveBeenCalledTimes(1);

  const dot = [...hero.components].find((part) => part instanceof ProgressIndicatorView)!;
  const onDots = new Touch(dot.rootX + 1, dot.rootY + 1);
  Touch.start(onDots);
  onDots.complete();
  expect(opened).toHaveBeenCalledTimes(1);
});

test("a tap early in a turn opens the film that still prevails", async () => {
  const opened: unknown[] = [];
  app.dispatcher.add((_event, { data }) => opened.push(data) > 0, ButtonEvent.BUTTON_ACTIONED);
  const [a, b] = films("a", "b") as [TMovie, TMovie];
  hero.show([a, b]);
  await seen("a");
  const now = vi.spyOn(TimeTween, "timeStamp").mockReturnValue(TimeTween.timeStamp());
  onTestFinished(() => now.mockRestore());
  clock.advance(5500);
  await seen("b");
  const touch = new Touch(100, 50);
  Touch.start(touch);
  touch.complete();
  expect(opened).toEqual([a]);
  await seen("a");
});

test("a tap loads a failed list again", () => {
  const asked: unknown[] = [];
  app.dispatcher.add(({ type }: TAction) => asked.push(type) > 0, TAction);
  hero.failed = true;
  Node.validator.validate();
  const touch = new Touch(hero.width / 2, hero.height / 2);
  Touch.start(touch);
  touch.complete();
  expect(asked).toEqual([CategoryAction.Retry]);
  expect(hero.element.textContent).toContain("Error loading data");
  hero.busy = true;
  Node.validator.validate();
  expect(hero.element.textContent).not.toContain("Error loading data");
});
