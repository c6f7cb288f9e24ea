import { expect, test } from "vitest";
import { ArrayList } from "zdata/ArrayList";
import type { ChangeLocation, CollectionEventType } from "zdata/ListEvent";
import { SelectableList } from "zdata/SelectableList";
import { Stack } from "zdata/Stack";
import { VirtualList } from "zdata/VirtualList";
import type { Event } from "zsignal/EventSignal";

type Change = Event<CollectionEventType> & { location?: ChangeLocation };

/** The announcements of a collection as texts: what, the values, and where. */
function follow(listen: (listener: (event: Change) => void) => unknown): string[] {
  const log: string[] = [];
  listen(({ type, location }) => {
    const where = location?.name === "Range" ? `${location.start}-${location.end}` : location?.indices.join();
    log.push([type.name, type.values.join(""), where].join(" ").trimEnd());
  });
  return log;
}

type Strings = ArrayList<string>;

test.each<[string, (list: Strings) => unknown, string, string[]]>([
  ["add", (list) => list.add("x"), "abcdex", ["Add x 5"]],
  ["insert at the end", (list) => list.insert(5, "x"), "abcdex", ["Add x 5"]],
  ["insertAll", (list) => list.insertAll(1, ["x", "y"]), "axybcde", ["Add xy 1-3"]],
  ["set", (list) => list.set(0, "x"), "xbcde", ["Replace a 0"]],
  ["setAll", (list) => list.setAll(3, ["x", "y"]), "abcxy", ["Replace de 3-5"]],
  ["removeRange to one before the end", (list) => list.removeRange(1, -1), "ae", ["Remove bcd 1-4"]],
  ["removeRange of nothing", (list) => list.removeRange(3, 2), "abcde", []],
  ["removeAll", (list) => list.removeAll(["c", "a"]), "bde", ["Remove ac 0,2"]],
  ["clear", (list) => list.clear(), "", ["Remove abcde 0-5"]],
])("%s", (_, change, after, announced) => {
  const list = new ArrayList("abcde");
  const log = follow((listener) => list.changed.add(listener));
  change(list);
  expect(list.toArray().join("")).toBe(after);
  expect(log).toEqual(announced);
});

test("a position outside changes and announces nothing", () => {
  const list = new ArrayList("abc");
  const log = follow((listener) => list.changed.add(listener));
  expect(() => list.set(3, "x")).toThrow("3 was not within range 0..3");
  expect(() => list.setAll(2, ["x", "y"])).toThrow("4 was not within range 0..3");
  expect(() => new ArrayList().first).toThrow("0 was not within range 0..0");
  expect(list.toArray()).toEqual(["a", "b", "c"]);
  expect(log).toEqual([]);
});

test("a stack drops what lies above", () => {
  const stack = new Stack("abc");
  const log = follow((listener) => stack.changed.add(listener));
  stack.pushAtValue("a", "x");
  stack.pushAtDepth(0, "y");
  stack.popToDepth(0);
  expect(stack.toArray()).toEqual(["y"]);
  expect(log).toEqual(["Remove bc", "Add x", "Remove ax", "Add y"]);
  stack.pop();
  expect(() => stack.peek()).toThrow();
});

test("a list selects its first value before others hear of it, and never shifts the selection", () => {
  const list = new SelectableList<string>();
  const selections: number[] = [];
  list.selectionChanged.add(({ selectedIndex }) => selections.push(selectedIndex));
  let heard = -2;
  list.changed.add(() => (heard = list.selectedIndex));

  list.source.add("a");
  expect(heard).toBe(0);
  list.addAll(["b", "c"]);
  list.selectedIndex = 1;
  list.insert(0, "x");
  expect(list.selectedItem).toBe("a");
  list.selectedIndex = 3;
  list.remove("c");
  expect(list.selectedIndex).toBe(2);
  list.clear();
  expect(selections).toEqual([0, 1, 3, 2, -1]);
  expect(() => (list.selectedIndex = 0)).toThrow();
});

test("a virtual list holds what has been loaded at its place", () => {
  const list = new VirtualList("-");
  const items = new SelectableList(list);
  const log = follow((listener) => list.changed.add(listener));
  list.resize(10);
  expect([items.selectedIndex, items.selectedItem, list.toArray().length]).toEqual([0, "-", 0]);
  list.setAll(4, ["a", "b"]);
  list.removeAt(0);
  list.insert(4, "x");
  expect(Array.from({ length: list.size }, (_, i) => list.get(i)).join("")).toBe("---axb----");
  expect(list.indexOf("-")).toBe(-1);
  list.resize(5);
  expect(list.sortedIndices()).toEqual([3, 4]);
  expect(log).toEqual(["Add  0-10", "Replace -- 4-6", "Remove - 0", "Add x 4", "Remove b 5-10"]);
  expect(() => list.setAll(4, ["a", "b"])).toThrow("6 was not within range 0..5");
});
