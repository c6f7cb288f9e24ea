import { expect, test } from "vitest";
import { Touch } from "zui/event/Touch";

/** Moves a finger by the listed ways, one a frame, and lets it rest. */
function release(ways: readonly number[], rest = 0): number {
  const frame = 1000 / 60;
  const touch = new Touch(0, 0, 0);
  let x = 0;
  ways.forEach((way, index) => touch.updatePosition((x += way), 0, (index + 1) * frame));
  let speed = 0;
  touch.completed.add(() => (speed = touch.speedX));
  touch.complete(ways.length * frame + rest);
  return Math.round(speed * 10) / 10;
}

test.each([
  ["steady", [10, 10, 10, 10, 10, 10], 0, 10],
  ["slowing down", [40, 40, 8, 4, 2, 1], 0, 2.3],
  ["at rest for a moment", [10, 10, 10, 10, 10, 10], 60, 0],
  ["gone at once", [30], 0, 30],
  ["not moved", [], 100, 0],
  ["turned", [10, 10, 10, -5, -5, -5, -5], 0, -5],
])("a finger that was %s has the speed of its last moment", (_, ways, rest, speed) => {
  expect(release(ways, rest)).toBe(speed);
});

test("a touch is captured once, and forgets its listeners at its end", () => {
  const touch = new Touch(5, 5, 0);
  const seen: string[] = [];
  touch.captured.add(() => seen.push("captured"));
  touch.completed.add(() => seen.push("completed"));
  touch.capture();
  touch.capture();
  touch.cancel();
  touch.complete();
  expect(seen).toEqual(["captured", "completed"]);
});

test("a finger that the page takes away has no speed left", () => {
  const touch = new Touch(0, 0, 0);
  touch.updatePosition(30, 0, 16);
  const speeds: number[] = [];
  touch.completed.add(() => speeds.push(touch.speedX));
  touch.cancel();
  expect(speeds).toEqual([0]);
});
