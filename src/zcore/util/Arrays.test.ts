/*
 * Shuffles one list many times and checks the orders that come out.
 */
import { expect, test } from "vitest";
import { shuffle } from "zcore/util/Arrays";

test("shuffle gives every order of the same elements", () => {
  const list = [1, 2, 3];
  // With six equally likely orders, 1000 draws practically can't miss one.
  const orders = new Set(Array.from({ length: 1000 }, () => shuffle(list).join("")));
  expect([...orders].sort()).toEqual(["123", "132", "213", "231", "312", "321"]);
  expect(list).toEqual([1, 2, 3]);
});
