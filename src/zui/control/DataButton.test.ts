/*
 * Checks when a press acts, for a DataButton and for a plain component with a ButtonBehavior, by
 * running the same touches on both. `placed` lays a button out in a container, `finger` starts a
 * touch on its middle, and the tests then move, capture or complete that touch. Both kinds raise
 * the shared counter `acted`, which starts at 0 in each test. Input mode and focus are shared too,
 * so they are put back after each test.
 */
import { afterEach, beforeEach, expect, test } from "vitest";
import { set } from "zcore/set";
import { ButtonBehavior } from "zui/behavior/ButtonBehavior";
import { ButtonEvent } from "zui/control/ButtonEvent";
import { DataButton } from "zui/control/DataButton";
import { DataComponent } from "zui/core/DataComponent";
import { DataContainer } from "zui/core/DataContainer";
import { Node } from "zui/core/Node";
import { Display } from "zui/display/Display";
import "zui/display/DisplayRoot";
import { Focus } from "zui/event/Focus";
import { Input } from "zui/event/Input";
import { InputMode } from "zui/event/InputMode";
import { Touch } from "zui/event/Touch";
import { Lib } from "zui/Lib";

let acted: number;

/** A 50 x 20 button at 100, 100 of a container. */
const kinds: Record<string, () => DataComponent> = {
  "a button": () => {
    const button = new DataButton();
    button.actioned.add(() => acted++);
    return button;
  },
  "a component with a button's behaviour": () => {
    const component = new DataComponent();
    new ButtonBehavior(component, () => acted++);
    return component;
  },
};

function placed(kind: string) {
  const button = set(kinds[kind]!(), { x: 100, y: 100, width: 50, height: 20 });
  const container = new DataContainer();
  container.addComponent(button);
  Node.validator.validate();
  return { button, container };
}

/** Puts a finger on the button's middle. */
function finger(button: DataComponent) {
  const touch = new Touch(125, 110);
  touch.target = button;
  button.touchStart(touch);
  return touch;
}

beforeEach(() => {
  acted = 0;
  Input.setMode(InputMode.TOUCH);
});
afterEach(() => {
  Focus.current = null;
  Input.setMode(InputMode.TOUCH);
});

test.each(Object.keys(kinds))("%s acts when the finger is lifted over it", (kind) => {
  const { button } = placed(kind);
  const touch = finger(button);
  expect([button.pressed, button.focused, acted]).toEqual([true, true, 0]);
  // The button's right edge is at 100 + 50 = 150. A finger 15 beyond it still presses, while the
  // one at 167 below, 17 beyond, has let go before it lifts.
  touch.updatePosition(165, 119); // a finger rolls a little as it lifts
  touch.complete();
  expect([button.pressed, acted]).toEqual([false, 1]);

  const away = finger(button);
  away.updatePosition(167, 110);
  expect(button.pressed).toBe(false);
  away.complete();
  const back = finger(button);
  // Leaving by the top doesn't end the touch for good: back on the middle it acts when lifted. The
  // first touch and this one make 2; `away` adds nothing.
  back.updatePosition(125, 80);
  back.updatePosition(125, 110);
  back.complete();
  expect(acted).toBe(2);
});

test.each(Object.keys(kinds))("%s lets go when somebody else takes the touch", (kind) => {
  const { button, container } = placed(kind);
  const touch = finger(button);
  touch.capture();
  expect(button.pressed).toBe(false);
  touch.updatePosition(126, 110);
  touch.complete();
  container.touchStarted.add((taken) => {
    taken.capture();
  });
  finger(button).complete();
  // Without this the container would go on capturing touches, and the next case couldn't show that
  // a listener on the button itself is enough.
  container.touchStarted.removeAll();
  button.touchStarted.add((taken) => {
    taken.capture();
  });
  finger(button).complete();
  expect([button.pressed, acted]).toEqual([false, 0]);
});

test.each(Object.keys(kinds))("%s acts only while it can be pressed and shows the same data", (kind) => {
  const { button, container } = placed(kind);
  button.data = "film A";
  const reloaded = finger(button);
  // New data during a press ends it, so a finger put down on film A can't act on film X. The count
  // of 0 expected below covers this touch as well.
  button.data = "film X";
  reloaded.complete();
  expect(button.pressed).toBe(false);

  const screen = Lib.display.addChild(new Display());
  screen.addChild(container);
  const closings: Record<string, () => void> = {
    "the button is disabled": () => (button.enabled = false),
    "its screen is disabled": () => (screen.enabled = false),
    "its screen is hidden": () => (screen.visible = false),
    "its screen is gone": () => Lib.display.removeChild(screen),
    "the button is taken away": () => container.removeComponent(button),
  };
  for (const [closing, close] of Object.entries(closings)) {
    // Turns the three switches back on, but puts nothing back in its place. The closings that
    // remove the screen or the button therefore come last, and the final one presses a button
    // whose screen has already left the display.
    button.enabled = screen.enabled = screen.visible = true;
    const touch = finger(button);
    expect(button.pressed).toBe(true);
    close();
    touch.complete();
    expect([button.pressed, acted], closing).toEqual([false, 0]);
  }
});

test("acts once for a key, a screen reader or code, and tells the containers", () => {
  const { button, container } = placed("a button");
  const origins: unknown[] = [];
  container.dispatcher.add(
    (_: ButtonEvent, origin) => void origins.push(origin),
    ButtonEvent.BUTTON_ACTIONED,
  );
  const { element } = button;
  element.dispatchEvent(new KeyboardEvent("keydown", { key: "Enter" }));
  element.dispatchEvent(new KeyboardEvent("keydown", { key: "Enter", repeat: true })); // the key is held
  element.click();
  element.dispatchEvent(new MouseEvent("click", { detail: 1 })); // the browser's click after a finger's tap
  // Two of the four events act: the first Enter, and `element.click()`, whose detail is 0. The
  // repeated key and the click with detail 1 are passed over.
  expect(origins).toEqual([button, button]);

  Input.setMode(InputMode.KEY);
  // In key mode `press` acts at once and `release` doesn't, so the pair raises the count from 2 to
  // 3, not to 4.
  (button as DataButton).press();
  (button as DataButton).release();
  expect(acted).toBe(3);

  button.enabled = false;
  element.click();
  // The ARIA attribute and the cursor are updated in `change`, so the validator has to run before
  // they are looked at.
  Node.validator.validate();
  expect(acted).toBe(3);
  expect(element).toMatchObject({ role: "button", ariaDisabled: "true" });
  expect(element.style.cursor).toBe("");
});
