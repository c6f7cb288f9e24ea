/*
 * Tries rounding and wrapping at their edges.
 */
import { expect, test } from "vitest";
import { round, wrap } from "zcore/util/Floats";

test("halves are rounded up", () => {
  // Negative digits round before the point: 1250 becomes 12.5, then 13, then 1300.
  expect([round(2.5), round(-2.5), round(3.14159, 2), round(1250, -2)]).toEqual([3, -2, 3.14, 1300]);
});

test("wrap goes round in both directions", () => {
  expect([wrap(-1, 0, 10), wrap(10, 0, 10), wrap(25, 10, 20), wrap(1.25, 0, 1)]).toEqual([9, 0, 15, 0.25]);
});
