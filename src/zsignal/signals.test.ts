import { expect, test } from "vitest";
import { enumeration, type EnumOf } from "zcore/Enum";
import { Event, EventSignal } from "zsignal/EventSignal";
import { Signal0, Signal1, Signal2 } from "zsignal/Signal";

test("the newest listener comes first, and once a listener asks for a priority, higher ones do", () => {
  const signal = new Signal0();
  let called = "";
  const order = () => {
    called = "";
    signal.dispatch();
    return called;
  };
  const listener = (name: string) => () => void (called += name);
  for (const name of "ABC") signal.add(listener(name));
  expect(order()).toBe("CBA");
  signal.addWithPriority(listener("D"), 5);
  signal.add(listener("E"));
  signal.addWithPriority(listener("F"), 5);
  signal.addWithPriority(listener("G"), 1);
  expect(order()).toBe("FDGCBAE");
  signal.removeAll();
  for (const name of "AB") signal.add(listener(name));
  signal.addOnceWithPriority(listener("C"), -1);
  expect([order(), order()]).toEqual(["BAC", "BA"]);
});

test("a listener is registered once, and stays as it was", () => {
  const signal = new Signal1<number>();
  const heard: number[] = [];
  const listener = (value: number) => void heard.push(value);
  const slot = signal.addOnce(listener);
  expect([signal.add(listener), signal.numListeners]).toEqual([slot, 1]);
  slot.enabled = false;
  signal.dispatch(1);
  slot.enabled = true;
  signal.dispatch(2);
  signal.dispatch(3);
  expect([heard, signal.remove(listener)]).toEqual([[2], null]);
});

test("what listeners add or remove counts from the next dispatch on", () => {
  const signal = new Signal0();
  const heard: string[] = [];
  const last = () => void heard.push("last");
  const added = () => void heard.push("added");
  const again = () => {
    heard.push("again");
    signal.addOnce(again);
  };
  signal.add(last);
  signal.addOnce(again);
  signal.addOnce(() => {
    signal.remove(last);
    signal.add(added);
  });
  signal.dispatch();
  expect(heard.splice(0)).toEqual(["again", "last"]);
  signal.dispatch();
  expect(heard).toEqual(["again", "added"]);
});

test("a listener for one dispatch isn't called by a second one within the first", () => {
  const signal = new Signal1<number>();
  const heard: number[] = [];
  signal.addOnce((value) => heard.push(value));
  signal.addOnce(() => {
    signal.dispatch(2);
  });
  signal.dispatch(1);
  expect(heard).toEqual([2]);
});

test("a registration may hold values of its own", () => {
  const signal = new Signal2<string, number>();
  const heard: unknown[] = [];
  signal.add((...values) => heard.push(values)).params = [null, 7];
  signal.dispatch("a", 1);
  expect(heard).toEqual([["a", 7]]);
});

const Change = enumeration({ Start: null, End: (reason: string | null, code: number) => ({ reason, code }) });
type Change = EnumOf<typeof Change>;

test("events reach the listeners for their type, and tell where they began", () => {
  const [list, view] = [{ name: "list" }, { name: "view" }];
  const [changed, passedOn] = [new EventSignal<Event<Change>>(list), new EventSignal<Event<Change>>(view)];
  const heard: unknown[] = [];
  const hear = (label: string) => (event: Event<Change>) => {
    heard.push([label, event.type.name, event.target, event.currentTarget]);
  };
  changed.addOnce(hear("any end")).forType(Change.End(null, null as never));
  changed.add(hear("end 2")).forType(Change.End(null, 2));
  changed.add(hear("start")).forType(Change.Start);
  passedOn.add(hear("passed on"));
  changed.add((event) => passedOn.dispatch(event)).forType(Change.End("lost", 1));

  changed.dispatchType(Change.Start);
  changed.dispatchType(Change.End("lost", 1));
  changed.dispatchType(Change.End("found", 2));
  expect(heard).toEqual([
    ["start", "Start", list, list],
    ["passed on", "End", list, view],
    ["any end", "End", list, view],
    ["end 2", "End", list, list],
  ]);
});

test("an event bubbles until a listener stops it", () => {
  const climbed: string[] = [];
  const above = (name: string, goesOn: boolean, parent: object | null) => ({
    parent,
    dispatchEvent: () => {
      climbed.push(name);
      return goesOn;
    },
  });
  const root = above("root", true, null);
  const button = { parent: above("row", true, { parent: above("page", false, root) }) };
  new EventSignal(button).bubbleType(Change.Start);
  expect(climbed).toEqual(["row", "page"]);
});
