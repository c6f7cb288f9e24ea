import { expect, test, vi } from "vitest";
import { enumeration } from "zcore/Enum";
import { Dispatcher } from "zui/util/Dispatcher";

const Move = enumeration({ START: null, STEP: (length: number) => ({ length }) });
class Tap {}
class DoubleTap extends Tap {}

test.each([
  { asked: Tap, heard: [new Tap(), new DoubleTap()], not: [Move.START, "Tap"] },
  { asked: Move, heard: [Move.START, Move.STEP(2)], not: [new Tap()] },
  { asked: Move.START, heard: [Move.START], not: [Move.STEP(1)] },
  { asked: Move.STEP(1), heard: [Move.STEP(1)], not: [Move.STEP(2), Move.START] },
  { asked: undefined, heard: [new Tap(), Move.START], not: [] },
])("calls the listeners for $asked", ({ asked, heard, not }) => {
  const dispatcher = new Dispatcher();
  const listener = vi.fn();
  dispatcher.add(listener, asked);
  for (const event of [...heard, ...not]) dispatcher.dispatch(event, "origin");
  expect(listener.mock.calls).toEqual(heard.map((event) => [event, "origin"]));
});

test("one true answer stops the event, and the others still hear it", () => {
  const dispatcher = new Dispatcher();
  const last = vi.fn();
  dispatcher.addOnce(() => true);
  dispatcher.add(last);
  expect(dispatcher.dispatch()).toBe(true);
  expect(dispatcher.dispatch()).toBe(false);
  expect(last).toHaveBeenCalledTimes(2);
});

test("a listener for one event isn't called by a second one within the first", () => {
  const dispatcher = new Dispatcher();
  const [first, last] = [vi.fn(() => void dispatcher.dispatch("second")), vi.fn()];
  dispatcher.addOnce(first);
  dispatcher.addOnce(last);
  dispatcher.dispatch("first");
  expect([first, last].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});

test("a running dispatch keeps to the listeners it began with", () => {
  const dispatcher = new Dispatcher();
  const removed = vi.fn();
  const added = vi.fn();
  dispatcher.addOnce(() => {
    dispatcher.remove(removed);
    dispatcher.add(added);
  });
  dispatcher.add(removed);
  dispatcher.dispatch();
  expect([removed, added].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  dispatcher.dispatch();
  expect([removed, added].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  expect(() => {
    dispatcher.addOnce(added);
  }).toThrow("You cannot add() then addOnce()");
});
