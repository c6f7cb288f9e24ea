import { afterEach, beforeEach, expect, test } from "vitest";
import { set } from "zcore/set";
import { ArrayList } from "zdata/ArrayList";
import { SelectableList } from "zdata/SelectableList";
import { Stack } from "zdata/Stack";
import { DataViewTransitioner } from "zui/container/DataViewTransitioner";
import { TransitionMode } from "zui/container/TransitionMode";
import { DataContainer } from "zui/core/DataContainer";
import { Node } from "zui/core/Node";
import type { Display } from "zui/display/Display";
import { Focus } from "zui/event/Focus";
import { Direction } from "zui/layout/Direction";
import type { RecyclableView } from "zui/transition/RecyclableView";
import { Transition } from "zui/transition/Transition";
import type { TransitionalView } from "zui/transition/TransitionalView";
import { ViewTransition } from "zui/transition/ViewTransition";

class View extends DataContainer implements TransitionalView, RecyclableView {
  override data!: string;
  readyForTransition: (() => void) | null = null;
  ready = true;
  startTransitionIn = () => this.ready;
  startTransitionOut = () => true;
  transitionInCompleted = () => void log.push(`${this.data} in`);
  transitionOutCompleted = () => void log.push(`${this.data} out`);
  reset = () => void log.push(`${this.data} reset`);
}

/** A transition that ends when a test calls `finish`. */
class Held extends Transition {
  constructor(readonly name: string) {
    super();
  }

  apply(view: Display): this {
    log.push(`${(view as View).data} ${this.name}`);
    held.push(this);
    return this;
  }

  copy = () => this;
}

const held: Held[] = [];
const log: string[] = [];

/** The log since the last call. */
const news = () => {
  Node.validator.validate();
  return log.splice(0).join(", ");
};
const finish = () => {
  for (const transition of held.splice(0)) transition.completed.dispatch();
};

function transitioner(mode: TransitionMode = TransitionMode.Parallel) {
  const made = new DataViewTransitioner();
  made.factory.component = View;
  made.mode = mode;
  made.forwardTransition = new ViewTransition(new Held("comes on"), new Held("goes on"));
  made.backwardTransition = new ViewTransition(new Held("comes back"), new Held("goes back"));
  made.transitioned.add(({ type }) => log.push(type.name));
  return made;
}

beforeEach(() => {
  log.length = held.length = 0;
});
afterEach(() => {
  Focus.current = null;
});

test("shows the top of a stack: first at once, then forwards and back", () => {
  const view = transitioner();
  const stack = new Stack(["A"]);
  view.data = stack;
  expect(news()).toBe("InStarted, A in, InCompleted, Idle");

  stack.push("B");
  expect(news()).toBe("OutStarted, InStarted, A goes on, B comes on");
  expect([view.numComponents, view.isTransitioning]).toEqual([2, true]);
  finish();
  expect(news()).toBe("A out, OutCompleted, B in, InCompleted, Idle");
  expect([view.numComponents, view.selectedData]).toEqual([1, "B"]);

  stack.pop();
  news();
  finish();
  expect(news()).toBe("B out, B reset, OutCompleted, A in, InCompleted, Idle");
  stack.clear();
  news();
  finish();
  expect(news()).toBe("A out, A reset, OutCompleted, Idle");
  expect([view.activeView, view.numComponents]).toEqual([null, 0]);
});

test("in sequential mode the new view waits for the old one", () => {
  const view = transitioner(TransitionMode.Sequential);
  view.moveTo("A");
  log.length = 0;
  view.moveForward("B");
  expect(() => (view.mode = TransitionMode.Parallel)).toThrow("while transitioning");
  finish();
  finish();
  expect(news()).toBe(
    "OutStarted, A goes on, A out, A reset, OutCompleted, InStarted, B comes on, B in, InCompleted, Idle",
  );
});

test("of several requests during a switch the last one counts", () => {
  const view = transitioner();
  view.moveTo("A");
  view.moveForward("B");
  view.moveForward("C");
  view.moveBack("D");
  finish();
  finish();
  expect(view.activeViewData).toBe("D");
  view.moveForward("E");
  view.moveForward("F");
  view.moveBack("E");
  finish();
  expect(view.activeViewData).toBe("E");
  expect(view.isTransitioning).toBe(false);
});

test("waits for a view to get ready, once", () => {
  const view = transitioner();
  view.factory.component = () => set(new View(), { ready: false });
  view.moveForward("A");
  const active = view.activeView as View;
  expect([news(), active.visible]).toEqual(["InStarted", false]);
  active.readyForTransition!();
  expect([news(), active.visible]).toEqual(["A comes on", true]);
  expect(active.readyForTransition).toThrow("wasn't expecting it");
});

test("goes on when something else takes a view over, and after a reset", () => {
  const view = transitioner();
  view.moveTo("A");
  view.moveForward("B");
  const [out, comes] = held.splice(0);
  out!.completed.dispatch();
  comes!.cancelled.dispatch(view.activeView!);
  expect(view.isTransitioning).toBe(false);

  view.moveForward("C");
  view.reset();
  expect([view.numComponents, view.isTransitioning]).toEqual([0, false]);
  view.moveTo("D");
  finish();
  expect([view.activeViewData, view.numComponents]).toEqual(["D", 1]);
});

test("follows the selection of a list, and forgets it with its data", () => {
  const view = transitioner();
  const list = new SelectableList(new ArrayList(["A", "B", "C"]), 1);
  view.data = list;
  news();
  for (const [index, way] of [
    [2, "on"],
    [0, "back"],
    [1, "on"],
  ] as const) {
    list.selectedIndex = index;
    expect(news()).toContain(`${list.selectedItem} comes ${way}`);
    finish();
  }
  view.data = null;
  news();
  expect(view.numComponents).toBe(0);
  list.selectedIndex = 0;
  news();
  expect(view.numComponents).toBe(0);
});

test("the new view takes over the focus that the old one had", () => {
  const view = transitioner();
  view.moveTo("A");
  expect(Focus.current).toBeNull();
  view.focus();
  expect(Focus.current).toBe(view.activeView);
  view.moveTo("B", Direction.next);
  expect(Focus.current).toBe(view.activeView);
});
