/*
 * Checks which steps a Behavior calls, and in what order, as its target and its two switches
 * change. `Recorder` overrides the steps to note their names, and reading `news` empties the
 * notes, so each expectation covers just the calls since the one before.
 */
import { expect, test } from "vitest";
import { Behavior } from "zui/core/Behavior";
import { Node } from "zui/core/Node";
import { Display } from "zui/display/Display";

class Recorder extends Behavior {
  calls: string[] = [];

  override add = () => void this.calls.push("add");
  override remove = () => void this.calls.push("remove");
  override update = () => void this.calls.push("update");
  override startRunning = () => void this.calls.push("start");
  override stopRunning = () => void this.calls.push("stop");

  /** The steps called since the last look. */
  get news() {
    return this.calls.splice(0);
  }
}

test("runs while it has a target and both switches are on", () => {
  const behavior = new Recorder();
  const first = new Display();
  behavior.target = first;
  expect(behavior.news).toEqual(["add", "start"]);
  behavior.enabled = true;
  // This alone calls a step: `enabled` was on already, and while `running` is off, switching
  // `enabled` off and on again starts nothing.
  behavior.running = false;
  behavior.enabled = false;
  behavior.enabled = true;
  expect(behavior.news).toEqual(["stop"]);
  behavior.running = true;
  behavior.target = new Display();
  expect(behavior.news).toEqual(["start", "stop", "remove", "add", "start"]);
  behavior.target = null;
  expect(behavior.news).toEqual(["stop", "remove"]);
  expect(first.changed.numListeners).toBe(0);
});

test("hears of the target's changes while it is enabled", () => {
  const behavior = new Recorder();
  const target = (behavior.target = new Display());
  for (const enabled of [true, false, true]) {
    behavior.enabled = enabled;
    target.width++;
    // Validating inside the loop delivers each change under the switch's current setting; of the
    // three changes, the one made while disabled is not heard.
    Node.validator.validate();
  }
  expect(behavior.news.filter((call) => call === "update")).toHaveLength(2);
});
