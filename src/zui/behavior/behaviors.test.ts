import { expect, test, vi } from "vitest";
import { set } from "zcore/set";
import { DragBehavior } from "zui/behavior/DragBehavior";
import { InputTextHintBehavior } from "zui/behavior/InputTextHintBehavior";
import { Node } from "zui/core/Node";
import { Display } from "zui/display/Display";
import { InputText } from "zui/display/InputText";
import { Touch } from "zui/event/Touch";

test("drags a display inside its box, and keeps the touch to itself", () => {
  const target = set(new Display(), { x: 20, y: 5 });
  const drag = set(new DragBehavior(target), {
    minimumX: 10,
    maximumX: 60,
    minimumY: 5,
    maximumY: 5,
  });
  const [started, updated, stopped] = [vi.fn(), vi.fn(), vi.fn()];
  drag.dragStarted.add(started);
  drag.dragUpdated.add(updated);
  drag.dragStopped.add(stopped);

  const touch = new Touch(0, 0);
  target.touchStart(touch);
  expect(touch.isCaptured).toBe(true);
  const places = [30.4, -30, 100].map((x) => {
    touch.updatePosition(x, 50);
    return [target.x, target.y];
  });
  touch.complete();
  expect(places).toEqual([
    [50, 5],
    [10, 5],
    [60, 5],
  ]);
  expect([started, updated, stopped].map(({ mock }) => mock.calls.length)).toEqual([1, 3, 1]);
});

test("shows the placeholder behind an empty input", () => {
  const parent = new Display();
  const input = set(new InputText(), { left: 10, size: 16, placeholder: "Email" });
  parent.addChild(new Display());
  parent.addChild(input);
  const { hint } = new InputTextHintBehavior(input);
  expect(parent.children.indexOf(hint)).toBe(1);
  expect(hint).toMatchObject({ value: "Email", left: 10, size: 16 });
  for (const [value, alpha] of [
    ["a", 0],
    ["", 1],
  ] as const) {
    input.value = value;
    Node.validator.validate();
    expect(hint.alpha).toBe(alpha);
  }
});
