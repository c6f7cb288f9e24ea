import { TransitionerLayerView } from "app/layer/TransitionerLayerView";
import { afterEach, expect, test } from "vitest";
import { Stack } from "zdata/Stack";
import { DataContainer } from "zui/core/DataContainer";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";
import { TimeTween } from "zui/transition/TimeTween";
import { ViewTransition } from "zui/transition/ViewTransition";

class Layer extends TransitionerLayerView {
  protected override getComponentType = () => DataContainer;
}

const { timeStamp } = TimeTween;
let now = 0;
const advance = (milliseconds: number) => {
  now += milliseconds;
  Lib.frameEntered.dispatch();
  Lib.frameRendered.dispatch();
};
afterEach(() => {
  TimeTween.timeStamp = timeStamp;
});

test("a view that has faded away comes back whole, also when its fading was cut short", () => {
  TimeTween.timeStamp = () => now;
  const layer = new Layer();
  layer.forwardTransition = ViewTransition.fade({ duration: 100 });
  layer.backwardTransition = ViewTransition.visibility();
  const stack = new Stack(["below"]);
  layer.data = stack;
  const shown = () => [layer.activeViewData, layer.activeView?.alpha];

  stack.push("above");
  advance(0);
  advance(100);
  stack.pop();
  advance(0);
  expect(shown()).toEqual(["below", 1]);

  stack.push("above");
  advance(0);
  advance(50);
  layer.data = null;
  advance(0);
  layer.data = stack;
  stack.pop();
  advance(0);
  advance(50);
  expect(shown()).toEqual(["below", 1]);
});
