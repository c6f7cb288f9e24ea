import { expect, test } from "vitest";
import { Color } from "zui/display/Color";
import { ColorValue } from "zui/display/ColorValue";

test.each([
  ["fractions beyond their range", Color.fromRGB(1.5, 0.5, -1), 0xff8000],
  ["a turn of the hue", Color.spin(0xff0000, 0.5), 0x00ffff],
  ["a turn backwards", Color.spin(0x00ff00, -1 / 3), 0xff0000],
  ["pure red", Color.fromHSL(0, 1, 0.5), 0xff0000],
  ["no saturation", Color.fromHSL(0.3, 0, 0.5), 0x808080],
  ["lighter", Color.lighten(0x000000, 0.5), 0x808080],
  ["darker than black", Color.darken(0x123456, 1), 0x000000],
  ["without its colour", Color.desaturate(0x204060, 1), 0x404040],
  ["a named colour", Color.toInt(ColorValue.fuchsia), 0xff00ff],
  ["a grey", Color.toInt(ColorValue.gray(0.5)), 0x808080],
  ["by hue, saturation and lightness", Color.toInt(ColorValue.hsl(1 / 3, 1, 0.5)), 0x00ff00],
])("calculates %s", (_, color, expected) => {
  expect(Color.toHexStyle(color)).toBe(Color.toHexStyle(expected));
});

test("finds its way back from hue, saturation and lightness", () => {
  for (const color of [0x000000, 0xffffff, 0x123456, 0xfedcba, 0x00ff01, 0x7f3300, 0xff00aa]) {
    const { hue, saturation, lightness } = Color.toHSL(color);
    expect(Color.fromHSL(hue, saturation, lightness)).toBe(color);
  }
});

test("writes short numbers with six digits", () => {
  expect(Color.toHexStyle(256)).toBe("#000100");
  expect(Color.toHexString(256)).toBe("0x000100");
});
