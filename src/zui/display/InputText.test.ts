import { expect, onTestFinished, test } from "vitest";
import { userEvent } from "vitest/browser";
import { set } from "zcore/set";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { InputText } from "zui/display/InputText";
import { Lib } from "zui/Lib";

const validate = () => Node.validator.validate();

test("a native input and its properties follow each other", async () => {
  const input = new InputText();
  Lib.display.addChild(input);
  onTestFinished(() => Lib.display.removeChild(input));
  input.value = `a"<b>`;
  input.maxLength = 6;
  input.secureInput = true;
  validate();
  const { element } = input;
  expect([element.value, element.type, input.width]).toEqual([`a"<b>`, "password", 200]);
  expect(input.height).toBe(element.clientHeight);

  input.focus();
  expect(input.focused).toBe(true);
  element.setSelectionRange(5, 5);
  await userEvent.keyboard("cd");
  expect(input.value).toBe(`a"<b>c`);
  input.maxLength = 0;
  validate();
  await userEvent.keyboard("de");
  expect(input.value).toBe(`a"<b>cde`);

  input.focused = false;
  validate();
  expect(document.activeElement).toBe(document.body);
  input.focused = true;
  input.enabled = false;
  validate();
  expect([document.activeElement, element.disabled]).toEqual([document.body, true]);
});

test("a line is as high as its font wants, though one like it was measured outside the page first", () => {
  const [first, second] = [0, 1].map(() => set(new InputText(), { size: 31 }));
  expect(first!.height).toBeGreaterThan(30);
  Lib.display.addChild(second!);
  onTestFinished(() => Lib.display.removeChild(second!));
  validate();
  expect(second!.height).toBe(second!.element.clientHeight);
});
