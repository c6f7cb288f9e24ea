import { expect, onTestFinished, test } from "vitest";
import { set } from "zcore/set";
import { Node } from "zui/core/Node";
import { Bitmap } from "zui/display/Bitmap";
import { Color } from "zui/display/Color";
import "zui/display/DisplayRoot";
import { Gradient } from "zui/display/Gradient";
import { GradientColor } from "zui/display/GradientColor";
import { Rectangle } from "zui/display/Rectangle";
import { Lib } from "zui/Lib";

function draw(properties: Partial<Rectangle>): CSSStyleDeclaration {
  const rectangle = set(new Rectangle(), properties);
  Node.validator.validate();
  return rectangle.element.style;
}

test.each([
  ["a stroke inside its edges", { width: 100, height: 40, strokeThickness: 3 }, "94px 34px 3px"],
  ["a stroke as thick as fits", { width: 40, height: 40, strokeThickness: 30 }, "0px 0px 20px"],
  ["no stroke below 0", { width: 40, height: 40, strokeThickness: -5 }, "40px 40px "],
])("draws %s", (_, properties, expected) => {
  const { width, height, borderWidth } = draw(properties);
  expect(`${width} ${height} ${borderWidth}`).toBe(expected);
});

test.each([
  { width: 40, height: 40, strokeThickness: 30 },
  { width: -2, height: 100 },
])("has its size again when there is room for it: %o", (squeezed) => {
  const rectangle = set(new Rectangle(), squeezed);
  document.body.append(rectangle.element);
  Node.validator.validate();
  rectangle.width = rectangle.height = 100;
  Node.validator.validate();
  expect([rectangle.element.offsetWidth, rectangle.element.offsetHeight]).toEqual([100, 100]);
  rectangle.element.remove();
});

test.each([
  [{ radius: 30 }, "20px"],
  [
    { radiusTopLeft: 30, radiusTopRight: 30, radiusBottomLeft: 30, radiusBottomRight: 10 },
    "20px 30px 10px 20px",
  ],
  [{ radiusTopLeft: 4 }, "4px 0px 0px"],
])("rounds a box of 100 x 40 with %o by %s", (radii, expected) => {
  expect(draw({ width: 100, height: 40, ...radii }).borderRadius).toBe(expected);
});

test("colours, gradients and pictures fill it", () => {
  expect(draw({ fill: new Color(0xffffff, 0.5) }).backgroundColor).toBe("rgba(255, 255, 255, 0.5)");
  const stops = [new GradientColor(0x000000), new GradientColor(0xff0000, 1, 1)];
  const across = draw({ fill: new Gradient(stops) }).backgroundImage;
  expect(across).toBe("linear-gradient(90deg, rgb(0, 0, 0) 0%, rgb(255, 0, 0) 100%)");
  const down = draw({ fill: new Gradient(stops, 90) }).backgroundImage;
  expect(down).toBe("linear-gradient(rgb(0, 0, 0) 0%, rgb(255, 0, 0) 100%)");
  expect(draw({ fill: new Gradient() }).backgroundImage).toBe("");
  expect(draw({ fill: new Bitmap("a b'.png") }).backgroundImage).toBe(`url("a b'.png")`);
});

test.each([
  ['x"); color: red; background: url("http://evil.example/', 1],
  [" JavaScript:alert(1)", 0],
  ["file:///etc/passwd", 0],
  ["data:text/html,<b>", 0],
  ["data:image/png;base64,AAAA", 1],
  ["//pictures.example/a.png", 1],
])("the address %s stays an address", (url, pictures) => {
  const style = draw({ fill: new Bitmap(url) });
  expect(style.backgroundImage.match(/^url\("/g)?.length ?? 0).toBe(pictures);
  expect(style.color).toBe("");
});

test("follows a style that it shares, and catches up on coming back to the stage", () => {
  const fill = new Color(0x000000);
  const here = set(new Rectangle(), { fill });
  const away = set(new Rectangle(), { fill, stroke: fill });
  for (const rectangle of [here, away]) {
    Lib.display.addChild(rectangle);
    onTestFinished(() => Lib.display.removeChild(rectangle));
  }
  Node.validator.validate();
  Lib.display.removeChild(away);
  fill.value = 0x0000ff;
  Node.validator.validate();
  expect(here.element.style.backgroundColor).toBe("rgb(0, 0, 255)");
  Lib.display.addChild(away);
  Node.validator.validate();
  expect(away.element.style.backgroundColor).toBe("rgb(0, 0, 255)");
});
