/*
 * Checks that the components of a ListCollection stay in step with its list: which items a window
 * shows, which components survive a change, and how the two selections follow each other.
 * `showing` builds a collection around a list, and `shown` reads back the data of its components,
 * so the tests can compare plain arrays. Lists made by `to` hold their own positions as items, so
 * a value also tells where the item began.
 */
import { expect, test } from "vitest";
import { ArrayList } from "zdata/ArrayList";
import { SelectableList } from "zdata/SelectableList";
import { ListCollection } from "zui/container/ListCollection";
import { ComponentPool } from "zui/core/ComponentPool";
import { DataComponent } from "zui/core/DataComponent";
import type { Reusable } from "zui/core/Reusable";
import "zui/display/DisplayRoot";
import { Lib } from "zui/Lib";

class Odd extends DataComponent {}
class Even extends DataComponent implements Reusable {
  reused = 0;

  prepareForReuse() {
    this.reused++;
  }
}

function showing(
  list: ArrayList<number> | SelectableList<number>,
  ...range: [start: number, end?: number] | []
) {
  const collection = new ListCollection();
  collection.factory.getComponentType = (item: number) => (item % 2 ? Odd : Even);
  // The window is set before the data, so the first items shown already obey it. The cast is for
  // the type checker alone: an end in the range is still passed on.
  if (range.length > 0) collection.setDataRange(...(range as [number]));
  collection.data = list;
  return collection;
}

const shown = ({ components }: ListCollection) => [...components].map((row) => (row as DataComponent).data);
const to = (length: number) => Array.from({ length }, (_, i) => i);

test.each([
  { range: [0, 3], first: [0, 1, 2] },
  { range: [6], first: [6, 7, 8] },
  { range: [0, -3], first: [0, 1, 2, 3, 4, 5] },
  { range: [3, 2], first: [] },
  { range: [12], first: [] },
])("shows the window $range of nine items, also after changes", ({ range, first }) => {
  const list = new ArrayList(to(9));
  const collection = showing(list, ...(range as [number]));
  expect(shown(collection)).toEqual(first);
  const [start = 0, end = -1] = range;
  for (const change of [
    () => list.insert(0, 20),
    () => list.add(21),
    () => list.removeRange(1, 3),
    () => list.set(0, 22),
    () => list.clear(),
  ]) {
    change();
    // For nine items an end of -3 means 9 - 3 = 6, and `slice` counts negative ends the same way.
    // An end of -1 differs: here it is the list's end, so `slice` has to get undefined.
    expect(shown(collection)).toEqual(list.toArray().slice(start, end === -1 ? undefined : end));
  }
});

test("follows every change of a list, and keeps the components of items that stay", () => {
  const list = new ArrayList(to(5));
  const collection = showing(list);
  const rows = [...collection.components];
  list.insertAll(1, [10, 11]);
  list.removeAll([11, 4]);
  list.remove(10);
  expect(shown(collection)).toEqual([0, 1, 2, 3]);
  expect([...collection.components]).toEqual(rows.slice(0, 4));
  // 0 becomes 6, still even, and keeps its component; 1 becomes 8, which asks for the other class,
  // so the second component is replaced.
  list.setAll(0, [6, 8]);
  expect(shown(collection)).toEqual([6, 8, 2, 3]);
  const [first, second] = collection.components;
  expect(first).toBe(rows[0]);
  expect(second).toBeInstanceOf(Even);
  collection.data = null;
  list.clear();
  expect(shown(collection)).toEqual([6, 8, 2, 3]);
});

test.each([
  ["a listener", (_: ListCollection, list: ArrayList<number>, cap: () => void) => list.changed.add(cap)],
  [
    "a component's arrival",
    ({ dispatcher }: ListCollection, _: unknown, cap: () => void) => dispatcher.add(cap),
  ],
])("shows what the list holds after %s has changed it once more", (_, hear) => {
  const list = new ArrayList([1, 2, 3]);
  const collection = showing(list);
  Lib.display.addChild(collection);
  hear(collection, list, () => {
    // Adding 5 and 6 to [2, 3, 4] makes five items, so the first two go. At a length of three
    // nothing more is removed, which keeps the listener from going round forever.
    if (list.length > 3) list.removeRange(0, list.length - 3);
  });
  list.add(4);
  expect(shown(collection)).toEqual([2, 3, 4]);
  list.addAll([5, 6]);
  expect(shown(collection)).toEqual([4, 5, 6]);
  expect(list.toArray()).toEqual([4, 5, 6]);
  Lib.display.removeChild(collection);
});

test("selected component and selected item follow each other", () => {
  const list = new SelectableList(new ArrayList(to(30)), 20);
  const whole = showing(list);
  expect(whole.selectedIndex).toBe(20);
  whole.selectedIndex = 2;
  expect(list.selectedItem).toBe(2);
  list.selectedItem = 7;
  expect(whole.selectedData).toBe(7);

  const window = showing(list, 5, 12);
  expect(window.selectedIndex).toBe(2);
  // A window without the focus keeps its selection to itself: 3 + 5 = 8 isn't passed on, and the
  // list stays at 7.
  window.selectedIndex = 3;
  expect(list.selectedIndex).toBe(7);
  list.selectedIndex = 20;
  window.selectedIndex = -1;
  // The list's 20 lies outside positions 5 to 11, and the -1 didn't reach the list. Focusing finds
  // no selected component and clamps 20 to 11.
  window.focus();
  expect(list.selectedIndex).toBe(11);
  expect(window.selectedData).toBe(11);
});

test("takes the components of a pool again", () => {
  const list = new ArrayList(to(3));
  const collection = new ListCollection();
  collection.factory = new ComponentPool(Even);
  collection.data = list;
  const row = collection.getComponentAt(2) as Even;
  list.removeAt(2);
  // The same item returns, so its old component comes back without being prepared. Item 9 below
  // differs from what the component showed, which costs one call of `prepareForReuse`.
  list.add(2);
  expect(collection.getComponentAt(2)).toBe(row);
  expect(row.reused).toBe(0);
  list.removeAt(2);
  list.insert(0, 9);
  expect(collection.getComponentAt(0)).toBe(row);
  expect(row.reused).toBe(1);
  expect(row.element.style.display).toBe("");
});
