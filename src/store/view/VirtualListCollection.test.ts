import { VirtualListCollection } from "store/view/VirtualListCollection";
import { afterEach, beforeEach, expect, test } from "vitest";
import { set } from "zcore/set";
import { ArrayList } from "zdata/ArrayList";
import { ComponentPool } from "zui/core/ComponentPool";
import { DataComponent } from "zui/core/DataComponent";
import { Node } from "zui/core/Node";
import "zui/display/DisplayRoot";
import { Layout } from "zui/layout/Layout";
import { Lib } from "zui/Lib";

let made: number;
class Row extends DataComponent {
  constructor() {
    super();
    made++;
    this.height = 20;
  }
}

let list: VirtualListCollection;
let films: ArrayList<number>;
beforeEach(() => {
  made = 0;
  films = new ArrayList(Array.from({ length: 1000 }, (_, i) => i));
  list = Lib.display.addChild(new VirtualListCollection(), { width: 100, height: 100 });
  list.pool = new ComponentPool(Row);
  list.layout = set(new Layout(), { cellHeight: 20 });
  list.data = films;
  Node.validator.validate();
});
afterEach(() => Lib.display.removeChild(list));

/** The items that show, from the top down. */
const shown = () => {
  Node.validator.validate();
  const rows = [...list.components] as DataComponent[];
  return rows.sort((a, b) => a.y - b.y).map(({ data }) => data);
};

test("makes components for what is in view, and uses them again", () => {
  expect(shown()).toEqual([0, 1, 2, 3, 4]);
  const before = made;
  for (let i = 1; i <= 40; i++) {
    list.components.scrollY = i * 200;
    shown();
  }
  expect([shown().slice(0, 2), list.numComponents]).toEqual([[400, 401], 1000]);
  expect(made).toBeLessThanOrEqual(2 * before);
});

test("follows its list, and keeps the selection with its item", () => {
  list.selectedIndex = 3;
  films.removeAt(1);
  expect([shown(), list.selectedIndex, list.selectedComponent?.data]).toEqual([[0, 2, 3, 4, 5], 2, 3]);
  films.insert(0, -1);
  films.set(2, 200);
  expect(shown()).toEqual([-1, 0, 200, 3, 4]);
  list.setDataRange(10, 12);
  expect(shown()).toEqual([10, 11]);
});

test("with `dontCull` components stay until all are released", () => {
  const [first] = [...list.components];
  list.dontCull = true;
  list.components.scrollY = 2000;
  shown();
  expect([...list.components]).toContain(first);
  list.releaseAll();
  expect([shown()[0], [...list.components].length]).toEqual([100, 5]);
});
