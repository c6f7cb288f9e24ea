import { expect, test } from "vitest";
import { Texts } from "vantori/style/Texts";
import { Text } from "zui/display/Text";

test("a later style keeps what it doesn't name", () => {
  const text = Texts.colored(Texts.h3_1(new Text()), 0x000000);
  expect(text).toMatchObject({ font: "DINRoundOffcPro-Medium", size: 18, color: 0x000000 });
  expect(text.element.style.transform).toBe("skewX(-10deg)");

  expect(Texts.body(text)).toMatchObject({ font: "Arial", size: 18, color: 0x000000 });
  expect(Texts.skew(text, false).element.style.transform).toBe("");
});

test("lines are a quarter of their size apart", () => {
  const text = Texts.multilined(Texts.b2(new Text()));
  expect(text).toMatchObject({ multiline: true, wrap: true, leading: 6 });
  expect(Texts.multilined(text, false)).toMatchObject({ multiline: false, wrap: false, leading: 0 });
});

test("a slanted heading keeps its lines below each other", () => {
  const text = Texts.multilined(Texts.h1(new Text()));
  expect(text.italic).toBe(true);
  expect(text.element.style.transform).toBe("");
});
