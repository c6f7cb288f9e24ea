/*
 * Checks that the skins follow the state and data of their inputs, and that a slider's thumb gives
 * its value back. Each test changes an input, runs the shared validator and then reads the skin's
 * displays or its DOM element. Without that pass the expectations would meet what was drawn before
 * the change.
 */
import { afterEach, expect, test } from "vitest";
import { set } from "zcore/set";
import { Node } from "zui/core/Node";
import type { Color } from "zui/display/Color";
import "zui/display/DisplayRoot";
import { Focus } from "zui/event/Focus";
import { Touch } from "zui/event/Touch";
import { DataSelectInput } from "zui/input/DataSelectInput";
import { RangeInput } from "zui/input/RangeInput";
import { RangeInputSkin } from "zui/input/RangeInputSkin";
import { SelectInputSkin } from "zui/input/SelectInputSkin";
import { TextInput } from "zui/input/TextInput";
import { TextInputSkin } from "zui/input/TextInputSkin";
import { Theme } from "zui/input/Theme";
import { Lib } from "zui/Lib";

const validate = () => {
  Node.validator.validate();
};

// The focus is static, so a focused case would hand it on to the next one.
afterEach(() => {
  Focus.current = null;
});

// Colours stand in the order fill, stroke, text. Disabled outweighs invalid: the third case shows
// no red.
test.each([
  { state: { focused: true }, colors: ["#c8c8c8", "#ffffff", "#4d4d4d"] },
  { state: { invalid: true, focused: true }, colors: ["#ffc3c3", "#ffc3c3", "#ff0000"] },
  { state: { invalid: true, enabled: false }, colors: ["#727272", "#727272", "#4d4d4d"] },
  { state: {}, colors: ["#c8c8c8", "#c8c8c8", "#4d4d4d"] },
])("an input in the state $state is drawn in $colors", ({ state, colors }) => {
  const skin = new TextInputSkin(new Theme());
  const input = new TextInput(skin);
  validate();
  set(input, state);
  validate();
  const { fill, stroke } = skin.background;
  const drawn = [(fill as Color).value, (stroke as Color).value, input.inputText.color];
  expect(drawn.map((color) => `#${color.toString(16)}`)).toEqual(colors);
});

test("a slider's thumb stands for the value, and gives it when dragged", () => {
  const skin = new RangeInputSkin(new Theme());
  const input = new RangeInput(skin);
  input.data = 50;
  validate();
  expect([skin.thumb.x, skin.amount.width, skin.value.value]).toEqual([65, 75, "50"]);

  input.tracking = false;
  const touch = new Touch(70, 10);
  skin.thumb.touchStart(touch);
  // The touch runs far past the end: the thumb stops at 129 and ignores the way down. With
  // tracking off the data stays 50 until the touch completes.
  touch.updatePosition(500, 40);
  validate();
  expect([skin.thumb.x, skin.thumb.y, input.data]).toEqual([129, 0, 50]);
  touch.complete();
  expect(input.data).toBe(100);
});

test("a select shows large letters whole, and ends a long option in an ellipsis", () => {
  const skin = new SelectInputSkin(set(new Theme(), { textSize: 30 }));
  const input = new DataSelectInput(skin);
  // Elements outside the document measure 0, which would leave nothing to compare below.
  Lib.display.addChild(input);
  input.data = "Spy, crime and detective stories of the nineteen-seventies";
  validate();
  const { element } = skin.label;
  expect(element.scrollWidth).toBeGreaterThan(element.clientWidth);
  expect(getComputedStyle(element).textOverflow).toBe("ellipsis");
  expect(element.clientHeight).toBe(element.scrollHeight);
  Lib.display.removeChild(input);
});
