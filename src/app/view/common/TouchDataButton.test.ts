/*
 * Checks when a button changes its look, by a subclass that logs its draw calls and its action in
 * one list. `step` acts, validates so that the change is drawn, then moves a manual clock on.
 * Clock and input mode are shared by all buttons, so they are put back after each test.
 */
import { afterEach, beforeEach, expect, test } from "vitest";
import { TouchDataButton } from "app/view/common/TouchDataButton";
import { ManualClock } from "zcore/util/ManualClock";
import { Timer } from "zcore/util/Timer";
import { Node } from "zui/core/Node";
import { Input } from "zui/event/Input";
import { InputMode } from "zui/event/InputMode";

class Drawn extends TouchDataButton {
  looks: string[] = [];

  constructor() {
    super();
    this.actioned.add(() => this.looks.push("acted"));
    // Draws the first look now, so that each log starts with "default".
    Node.validator.validate();
  }

  protected override drawPressed() {
    this.looks.push("pressed");
  }

  protected override drawDefault() {
    this.looks.push("default");
  }

  protected override drawDisabled() {
    this.looks.push("disabled");
  }
}

let clock: ManualClock;
const step = (act: () => void, wait = 0) => {
  act();
  Node.validator.validate();
  clock.advance(wait);
};

beforeEach(() => {
  Timer.clock = clock = new ManualClock();
});
afterEach(() => {
  Timer.clock = window;
  Input.setMode(InputMode.TOUCH);
});

// The delay is 100: release at 50 cancels the look, while 150 lets it appear before the action.
test.each([
  ["a tap never", 50, "default acted default"],
  ["a press after a moment", 150, "default pressed acted default"],
])("%s shows the pressed look", (_, held, looks) => {
  const button = new Drawn();
  step(() => button.press(), held);
  step(() => button.release(), 200);
  expect(button.looks.join(" ")).toBe(looks);
});

test("of two buttons under two fingers the last one shows the pressed look", () => {
  const [first, second] = [new Drawn(), new Drawn()];
  step(() => first.press(), 50);
  // This press at 50 restarts the shared timer and drops the first button's listener, so the look
  // comes at 150, for the second alone.
  step(() => second.press(), 200);
  expect([first.looks, second.looks]).toEqual([["default"], ["default", "pressed"]]);
});

test("a key shows the pressed look at once, and disabling the button ends it", () => {
  // Must precede the constructor, which reads the mode once.
  Input.setMode(InputMode.KEY);
  const button = new Drawn();
  step(() => (button.pressed = true));
  step(() => (button.enabled = false));
  expect(button.looks).toEqual(["default", "pressed", "disabled"]);
});
