import { afterEach, beforeEach, expect, test } from "vitest";
import { Node } from "zui/core/Node";
import { AssetDisplay } from "zui/display/AssetDisplay";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";

const { library } = AssetDisplay;
const part = { x: 0, y: 0, width: 48, height: 48, frames: 1 };
library.set("spinner.png", {
  id: "spinner.png",
  width: 192,
  height: 48,
  parts: [{ ...part, id: "spin", frames: 4 }],
});
library.set("sheet.png", {
  id: "sheet.png",
  width: 300,
  height: 100,
  parts: [
    { ...part, id: "one", x: 100, y: 7 },
    { ...part, id: "strip", x: 50, y: 50, frames: 3 },
  ],
});

let display: AssetDisplay;
const look = () => {
  Node.validator.validate();
  const { backgroundImage, backgroundPosition, backgroundSize } = display.element.style;
  return { picture: backgroundImage, at: backgroundPosition, size: backgroundSize };
};
const frames = (count: number) => {
  for (let i = 0; i < count; i++) Lib.frameEntered.dispatch();
};

beforeEach(() => {
  display = new AssetDisplay("spinner.png", "spin");
  Lib.display.addChild(display);
});
afterEach(() => Lib.display.removeChild(display));

test("shows a part of a sheet at the size that the manifest says", () => {
  display.setURI("sheet.png", "one");
  expect(look()).toEqual({
    picture: `url("${library.resolveURI("sheet.png")}")`,
    at: "-100px -7px",
    size: "300px 100px",
  });
  expect([display.width, display.height]).toEqual([48, 48]);
  display.width = 5;
  display.setURI("sheet.png", null, false);
  expect([look().at, display.width, display.height]).toEqual(["0px 0px", 5, 48]);
});

test("what the library lacks shows nothing and keeps its size", () => {
  display.setURI("missing.png");
  expect([look().picture, display.width]).toEqual(["", 48]);
  display.setURI("sheet.png", "missing");
  expect([look().picture, display.width]).toEqual(["", 48]);
  display.setPart("strip");
  expect(look()).toMatchObject({ at: "-50px -50px", picture: expect.stringContaining("sheet") as string });
});

test("steps through an animation by the time that has passed, while it may be seen", () => {
  const at = (count: number) => {
    frames(count);
    return look().at;
  };
  Lib.elapsed = 1;
  expect([at(1), at(1), at(4), at(2)]).toEqual(["0px 0px", "-48px 0px", "-144px 0px", "0px 0px"]);
  Lib.elapsed = 0.5;
  expect([at(2), at(2)]).toEqual(["0px 0px", "-48px 0px"]);
  Lib.elapsed = 1;
  display.visible = false;
  look();
  expect(at(4)).toBe("-48px 0px");
  display.visible = true;
  look();
  expect(at(2)).toBe("-96px 0px");
  Lib.display.removeChild(display);
  expect(at(4)).toBe("-96px 0px");
  Lib.display.addChild(display);
  expect(at(2)).toBe("-144px 0px");
  display.pauseAsset();
  expect(at(4)).toBe("-144px 0px");
  display.resumeAsset();
  display.setURI("sheet.png", "strip");
  expect(at(2)).toBe("-98px -50px");
});

test("an animation rests while the page doesn't show it, or a layer covers it", async () => {
  const { element } = Lib.display;
  const stands = async () => {
    for (let i = 0; i < 3; i++) await new Promise(requestAnimationFrame);
    const { at } = look();
    frames(2);
    return look().at === at;
  };
  element.style.display = "none";
  expect(await stands()).toBe(true);
  element.style.display = "";
  expect(await stands()).toBe(false);
  element.inert = true;
  expect(await stands()).toBe(true);
  element.inert = false;
  expect(await stands()).toBe(false);
});

test("an animation that was hidden for less than a frame goes on", () => {
  const added = Lib.display.addChild(new AssetDisplay("spinner.png", "spin"), { visible: false });
  added.visible = true;
  look();
  frames(2);
  expect(added.assetFrame).toBe(1);
  Lib.display.removeChild(added);
});
