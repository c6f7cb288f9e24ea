import { afterAll, beforeEach, expect, test } from "vitest";
import { set } from "zcore/set";
import { Display } from "zui/display/Display";
import { Direction } from "zui/layout/Direction";
import { Lib } from "zui/Lib";
import { Composite } from "zui/transition/Composite";
import { Ease } from "zui/transition/Ease";
import { Fade } from "zui/transition/Fade";
import { Slide } from "zui/transition/Slide";
import { TimeTween } from "zui/transition/TimeTween";
import type { Transition } from "zui/transition/Transition";
import { TransitionMap } from "zui/transition/TransitionMap";
import { ViewTransition } from "zui/transition/ViewTransition";
import { Visibility } from "zui/transition/Visibility";

let now = performance.now(); // so that tweens left running by another file end, too
const { timeStamp } = TimeTween;
TimeTween.timeStamp = () => now;
afterAll(() => {
  TimeTween.timeStamp = timeStamp;
});
const advance = (milliseconds: number) => {
  now += milliseconds;
  Lib.frameEntered.dispatch();
};

let parent: Display;
let view: Display;
let seen: string[];
const note = (what: string) => () => void seen.push(what);
const follow = (transition: Transition) => {
  transition.post = note("post");
  transition.completed.add(note("completed"));
  transition.cancelled.add(note("cancelled"));
  return transition;
};

beforeEach(() => {
  parent = set(new Display(), { width: 320, height: 480 });
  view = parent.addChild(new Display(), { width: 100, height: 50 });
  seen = [];
});

test.each(Object.entries(Ease))("%s starts at the start and ends at the end", (_, ease) => {
  expect(ease(0, 5, 2, 400)).toBeCloseTo(5);
  expect(ease(400, 5, 2, 400)).toBeCloseTo(7);
});

test("eases on the way", () => {
  const half = Object.entries(Ease).map(([name, ease]) => [name, ease(250, 0, 1, 500)]);
  expect(Object.fromEntries(half)).toMatchObject({
    none: 0.5,
    inQuad: 0.25,
    outQuad: 0.75,
    inCubic: 0.125,
    outCubic: 0.875,
    outBounce: 0.765625,
    inOutQuad: 0.5,
  });
});

test("a tween takes its time, and tells how it goes", () => {
  new TimeTween(
    view,
    { x: 100 },
    { delay: 100, frames: 12, onUpdate: note("updated"), onComplete: note("completed") },
  );
  advance(50);
  expect([view.x, view.moving]).toEqual([0, true]);
  advance(300);
  expect(view.x).toBe(50);
  advance(1000);
  expect([view.x, view.moving]).toEqual([100, false]);
  expect(seen).toEqual(["updated", "completed"]);
  expect(TimeTween.getActiveTweens()).toEqual([]);
});

test("a tween takes over what older ones move", () => {
  const settings = { duration: 100 };
  new TimeTween(view, { y: 10, height: 10 }, { ...settings, onCancelled: note("place cancelled") });
  new TimeTween(view, { alpha: 0 }, { ...settings, onCancelled: note("alpha cancelled") });
  advance(50);
  new TimeTween(view, { x: 10, y: 105 }, settings);
  advance(50);
  expect([view.x, view.y, view.height, view.alpha]).toEqual([5, 55, 30, 0]);
  expect([view.moving, seen]).toEqual([true, ["place cancelled"]]);
  advance(50);
  expect([view.x, view.y, view.moving]).toEqual([10, 105, false]);
});

test("a fade starts again when applied again; another tween of the view cancels it", () => {
  const fade = follow(Fade.up({ duration: 100 }).from(0));
  fade.apply(view);
  advance(60);
  fade.apply(view);
  expect([view.alpha, seen.splice(0)]).toEqual([0, ["cancelled"]]);
  new TimeTween(view, { alpha: 0.5 }, { duration: 0 });
  advance(200);
  expect([view.alpha, seen]).toEqual([0.5, ["cancelled"]]);
});

test("one animation of several views completes with the last of them", () => {
  const fade = follow(Fade.down({ duration: 100 })) as Fade;
  const other = new Display();
  fade.apply(view);
  advance(50);
  fade.apply(other);
  advance(50);
  expect([seen, fade.isActive(view), fade.isActive(other)]).toEqual([["post"], false, true]);
  fade.cancel(other);
  expect(seen).toEqual(["post", "cancelled", "completed"]);
});

test.each([
  [Direction.left, { left: 20, top: 5 }, [320, 5], [20, 5], [-100, 5]],
  [Direction.right, { right: 20 }, [-100, 0], [200, 0], [320, 0]],
  [Direction.up, { centerX: 0.5, centerY: 0.5 }, [110, 480], [110, 215], [110, -50]],
  [Direction.down, {}, [0, -50], [0, 0], [0, 480]],
  [Direction.next, {}, [320, 0], [0, 0], [-100, 0]],
  [Direction.previous, {}, [-100, 0], [0, 0], [320, 0]],
])("slides %s onto the stage and off it", (direction, anchors, start, rest, end) => {
  set(view, anchors);
  const { inTransition, outTransition } = ViewTransition.slide(direction, { duration: 100 });
  const place = () => {
    view.validate();
    return [view.x, view.y];
  };
  inTransition.apply(view);
  expect(place()).toEqual(start);
  advance(100);
  expect(place()).toEqual(rest);
  outTransition.apply(view);
  advance(100);
  expect(place()).toEqual(end);
});

test("a slide onto the stage ends where the view belongs, whatever happened to it and its parent meanwhile", () => {
  view.right = 0;
  Slide.off(Direction.left, { duration: 100 }).apply(view);
  advance(50);
  Slide.on(Direction.left, { duration: 100 }).apply(view);
  advance(50);
  expect(view.x).toBe(270);
  parent.width = 500;
  parent.validate();
  view.validate();
  advance(50);
  view.validate();
  expect(view.x).toBe(400);
});

test.each([
  [Composite.sequential(), 300],
  [Composite.parallel(), 200],
])("several transitions complete as one", (composite, duration) => {
  const steps = [Slide.x(50, { duration: 200 }), Fade.down({ duration: 100 })];
  for (const step of steps) composite.add(step);
  follow(composite).apply(view);
  for (let time = 10; time < duration; time += 10) advance(10);
  expect(seen).toEqual([]);
  advance(10);
  expect(seen).toEqual(["post", "completed"]);
  expect([view.x, view.alpha]).toEqual([50, 0]);
});

test("several transitions start again together", () => {
  const composite = follow(Composite.sequential().add(Slide.x(50)).add(Fade.down()));
  composite.apply(view);
  advance(500);
  advance(100);
  composite.apply(view);
  expect(seen.splice(0)).toEqual(["cancelled"]);
  advance(500);
  expect(seen).toEqual([]);
  advance(500);
  expect(seen).toEqual(["post", "completed"]);
});

test("several transitions start again after another animation has taken over one of them", () => {
  const composite = follow(Composite.parallel().add(Slide.x(50)).add(Fade.down()));
  composite.apply(view);
  new TimeTween(view, { x: 9 }, { duration: 0 });
  composite.apply(view);
  advance(500);
  expect(seen).toEqual(["cancelled", "post", "completed"]);
});

test("a toggle switches at once", () => {
  const toggle = follow(Visibility.toggle());
  toggle.apply(view);
  expect(view.visible).toBe(false);
  toggle.apply(view);
  expect([view.visible, seen.length]).toEqual([true, 4]);
});

test("transitions are kept by the text of their keys", () => {
  const map = new TransitionMap();
  const transition = ViewTransition.visibility();
  map.set(Direction.next, transition);
  map.set(0, transition);
  expect([map.get("next"), map.get("0"), map.get(1)]).toEqual([transition, transition, null]);
  map.remove("0");
  expect([...map]).toEqual([transition]);
});
