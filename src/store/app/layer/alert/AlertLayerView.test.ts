import { Alert } from "app/alert/Alert";
import { AlertModel } from "app/alert/AlertModel";
import { AlertView } from "app/alert/AlertView";
import { AlertLayerView } from "store/app/layer/alert/AlertLayerView";
import { afterAll, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { Node } from "zui/core/Node";
import type { Display } from "zui/display/Display";
import "zui/display/DisplayRoot";
import { Touch } from "zui/event/Touch";
import { Lib } from "zui/Lib";

class Card extends AlertView {
  constructor() {
    super();
    Object.assign(this, { x: 50, y: 50, width: 100, height: 100 });
  }
}

const layer = new AlertLayerView();
Lib.display.addChild(layer);
afterAll(() => Lib.display.removeChild(layer));
let alerts: AlertModel;

beforeEach(() => {
  alerts = new AlertModel();
  layer.data = alerts.stack;
  for (const title of ["first", "second"]) alerts.raise(new Alert(null, { title, view: Card }));
  Node.validator.validate();
});

const card = { x: 100, y: 100 };
const beside = { x: 300, y: 300 };

test.each([
  ["a tap beside the alert closes it", beside, beside, false, "first"],
  ["a tap beside an alert that needs an answer leaves it open", beside, beside, true, "second"],
  ["a tap on the alert leaves it open", card, card, false, "second"],
  ["a finger that slips off the alert leaves it open", card, beside, false, "second"],
])("%s", (_, from, to, requiresExplicitClose, top) => {
  (layer.activeView as AlertView).requiresExplicitClose = requiresExplicitClose;
  const touch = new Touch(from.x, from.y);
  Touch.start(touch);
  touch.updatePosition(to.x, to.y);
  touch.complete();
  Node.validator.validate();
  expect([alerts.active?.title, (layer.activeView as AlertView).data]).toEqual([top, alerts.active]);
});

test("an alert that is higher than the screen can be scrolled to its end", () => {
  const view = layer.activeView!;
  view.height = layer.height + 100;
  Node.validator.validate();
  const { element } = layer.components;
  element.scrollTop = 1000;
  expect(element.scrollTop).toBe(view.y + 100);
  view.height = 100;
  Node.validator.validate();
  expect(element.scrollTop).toBe(0);
});

test("the second of two quick taps presses neither what has just come nor what lay below", () => {
  const pressed = vi.fn();
  const slot = Touch.started.add(pressed);
  onTestFinished(() => void slot.remove());
  const tap = (on: Display, clientX: number) => {
    for (const type of ["pointerdown", "pointerup"])
      on.element.dispatchEvent(new PointerEvent(type, { bubbles: true, isPrimary: true, clientX }));
    return pressed.mock.calls.length;
  };
  expect(tap(layer, 0)).toBe(1);
  alerts.raise(new Alert(null, { view: Card }));
  Node.validator.validate();
  expect(tap(layer, 0)).toBe(1);
  expect(tap(layer, 100)).toBe(2);
  layer.hide();
  expect(tap(Lib.display, 100)).toBe(2);
  layer.show();
});
