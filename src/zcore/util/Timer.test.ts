/*
 * Runs timers on a manual clock, so that no test waits for real time. The clock is a static field
 * shared by all timers: it is replaced before each test and handed back to the window afterwards.
 * Listeners write into `heard`, whose order shows when a timer ticks and completes.
 */
import { afterEach, beforeEach, expect, test } from "vitest";
import { ManualClock } from "zcore/util/ManualClock";
import { Timer } from "zcore/util/Timer";

let clock: ManualClock;
let heard: string[];

beforeEach(() => {
  Timer.clock = clock = new ManualClock();
  heard = [];
});
afterEach(() => {
  Timer.clock = window;
});

function timer(delay: number, repeatCount?: number) {
  const timer = new Timer(delay, repeatCount);
  timer.ticked.add(() => heard.push("tick"));
  timer.completed.add(() => heard.push("done"));
  timer.start();
  return timer;
}

test("ticks as often as asked, completes and stops", () => {
  const three = timer(100, 3);
  // Starting a running timer changes nothing: at 299 only the ticks of 100 and 200 have come.
  three.start();
  clock.advance(299);
  expect(heard).toEqual(["tick", "tick"]);
  clock.advance(1000);
  expect(heard).toEqual(["tick", "tick", "tick", "done"]);
  expect(three.running).toBe(false);
  // Started again after completing, it ticks once and completes at once, rather than running three
  // more times.
  three.start();
  clock.advance(100);
  expect(heard.slice(4)).toEqual(["tick", "done"]);
});

test("without a count or a delay it ticks on, every millisecond", () => {
  const endless = timer(0);
  // A delay of 0 counts as one millisecond, so 5 give five ticks.
  clock.advance(5);
  endless.stop();
  clock.advance(5);
  expect(heard).toHaveLength(5);
});

test("stopping in the last tick still completes, resetting does not", () => {
  const stopped = timer(10, 1);
  // Added after the listener that writes "tick", so the stop comes within the last tick, before
  // completion is announced.
  stopped.ticked.add(() => stopped.stop());
  clock.advance(10);
  expect(heard).toEqual(["tick", "done"]);
  const reset = timer(10, 1);
  reset.ticked.add(() => reset.reset());
  clock.advance(10);
  expect(heard).toEqual(["tick", "done", "tick"]);
});

test("a call that was put off can be called off", () => {
  Timer.runOnce(() => heard.push("kept"), 50);
  Timer.runOnce(() => heard.push("dropped"), 50).stop();
  clock.advance(500);
  expect(heard).toEqual(["kept"]);
});
