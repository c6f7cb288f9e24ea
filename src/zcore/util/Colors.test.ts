/*
 * Turns style colours into hex digits; an alpha value is dropped.
 */
import { expect, test } from "vitest";
import { rgbaStyleToHex } from "zcore/util/Colors";

test.each(["rgb(10,0,255)", "rgba(10, 0, 255, 0.5)"])("%s is 0A00FF", (style) => {
  expect(rgbaStyleToHex(style)).toBe("0A00FF");
});
