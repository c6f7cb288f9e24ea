import { afterEach, expect, test } from "vitest";
import { NativeWebScrollBehavior } from "store/view/behavior/NativeWebScrollBehavior";
import { ScrollSnapBehavior } from "store/view/behavior/ScrollSnapBehavior";
import { BoxLayout } from "store/view/layout/BoxLayout";
import type { Pageable } from "store/view/layout/Pageable";
import { set } from "zcore/set";
import { Node } from "zui/core/Node";
import { Display } from "zui/display/Display";
import "zui/display/DisplayRoot";
import { Touch } from "zui/event/Touch";
import { Layout } from "zui/layout/Layout";
import { Lib } from "zui/Lib";
import { TimeTween } from "zui/transition/TimeTween";
import { swipe } from "../../../../tools/finger";

const { timeStamp } = TimeTween;

/** Three pages of 300 side by side, of which one is in view. */
function pages() {
  const row = set(new Display(), { width: 300, height: 100 });
  for (let i = 0; i < 3; i++) row.addChild(new Display());
  row.layout = set(new BoxLayout(), { vertical: false, cellWidth: 300, cellHeight: 100 });
  const scroller = set(new ScrollSnapBehavior(row), { thresholdX: 150 });
  Node.validator.validate();
  return { row, scroller };
}

/** A finger that goes these ways, one each frame, and rests for some milliseconds before it leaves. */
function drag(row: Display, ways: readonly number[], rest = 0) {
  let time = 0;
  const touch = new Touch(0, 0, time);
  row.touchStart(touch);
  for (const way of ways) touch.updatePosition(touch.currentX + way, 0, (time += 1000 / 60));
  touch.complete(time + rest);
}

function afterwards(ms: number) {
  const now = timeStamp();
  TimeTween.timeStamp = () => now + ms;
  TimeTween.updateActiveTweens();
  TimeTween.timeStamp = timeStamp;
}

afterEach(() => {
  for (const child of [...Lib.display]) Lib.display.removeChild(child);
});

test.each([
  { swipe: "short and slow", ways: [-40], rest: 100, page: 1 },
  { swipe: "short and fast", ways: [-20, -20], rest: 0, page: 2 },
  { swipe: "no longer than a tap rolls", ways: [-7, -7], rest: 0, page: 1 },
  { swipe: "long and slow", ways: [100, 60], rest: 100, page: 0 },
  { swipe: "long, and back in the end", ways: [-200, 15, 15, 15, 15], rest: 0, page: 1 },
  { swipe: "beyond the end", ways: [-200, -150], rest: 0, page: 2 },
])("a swipe that is $swipe leads from the middle to page $page", ({ ways, rest, page }) => {
  const { row, scroller } = pages();
  scroller.scrollTo(300, 0, false);
  drag(row, ways, rest);
  afterwards(400);
  expect(row.scrollX).toBe(page * 300);
});

test("a swipe while the page turns counts from the page that comes", () => {
  const { row } = pages();
  drag(row, [-20, -20]);
  afterwards(20);
  expect(row.scrollX).toBeLessThan(200);
  drag(row, [-20, -20]);
  afterwards(400);
  expect(row.scrollX).toBe(600);
});

test("a layout hears of swipes where nothing scrolls sideways, and the web view scrolls up and down", async () => {
  const turned: string[] = [];
  class Turning extends Layout implements Pageable {
    pageLeft = () => turned.push("left") && null;
    pageRight = () => turned.push("right") && null;
  }
  const hero = set(new Display(), {
    width: 300,
    height: 100,
    layout: set(new Turning(), { enabled: false }),
  });
  new ScrollSnapBehavior(hero);
  const page = set(new Display(), { width: 300, height: 200, contentHeight: 900 });
  new NativeWebScrollBehavior(page).scrollX = false;
  page.addChild(hero);
  Lib.display.addChild(page);
  Node.validator.validate();

  await swipe([150, 50], [50, 60]);
  await swipe([150, 50], [250, 40]);
  expect([turned, page.element.scrollTop]).toEqual([["right", "left"], 0]);
  await swipe([150, 90], [140, 20]);
  await expect.poll(() => page.scrollY).toBeGreaterThan(20);
  expect(turned).toHaveLength(2);
});
