import { afterEach, expect, test } from "vitest";
import { GridBehavior } from "store/view/behavior/GridBehavior";
import { NativeWebScrollCollection } from "store/view/layout/NativeWebScrollCollection";
import { set } from "zcore/set";
import { ArrayList } from "zdata/ArrayList";
import { ListCollection } from "zui/container/ListCollection";
import { ComponentFactory } from "zui/core/ComponentFactory";
import { DataComponent } from "zui/core/DataComponent";
import { Node } from "zui/core/Node";
import { Display } from "zui/display/Display";
import "zui/display/DisplayRoot";
import { AlignX } from "zui/layout/AlignX";
import { Lib } from "zui/Lib";
import { swipe } from "../../../../tools/finger";

const { display: stage } = Lib;
const { width } = stage;

afterEach(() => {
  stage.width = width;
  for (const child of [...stage]) stage.removeChild(child);
});

test.each([
  { stageWidth: 200, numColumns: 2, measuredWidth: 193, x: 40 },
  { stageWidth: 360, numColumns: 2, measuredWidth: 193, x: 83 },
  { stageWidth: 375, numColumns: 3, measuredWidth: 290, x: 42 },
  { stageWidth: 1200, numColumns: 5, measuredWidth: 484, x: 358 },
])("a stage of $stageWidth has $numColumns columns", ({ stageWidth, numColumns, measuredWidth, x }) => {
  const target = new Display();
  const grid = new GridBehavior(target);
  grid.resize = grid.reposition = true;
  stage.width = stageWidth;
  Node.validator.validate();
  expect(grid).toMatchObject({ numColumns, measuredWidth });
  expect(target).toMatchObject({ x, width: measuredWidth });

  grid.align = AlignX.right;
  grid.resize = false;
  target.width = 100;
  Node.validator.validate();
  expect(target.x).toBe(x + measuredWidth - 16 - 100);
  grid.target = null;
});

test("a finger finds what the web view has scrolled under it", async () => {
  const list = set(new NativeWebScrollCollection(), { width: 100, height: 100 });
  list.factory = new ComponentFactory(() => set(new DataComponent(), { width: 100, height: 50 }));
  stage.addChild(list);
  list.data = new ArrayList(["a", "b", "c", "d", "e"]);
  Node.validator.validate();
  const under = () => (stage.getDisplayUnder(50, 10) as DataComponent).data;
  expect(under()).toBe("a");

  const { element } = list.components;
  element.scrollTop = 150;
  await expect.poll(under).toBe("d");
  list.layout.paddingBottom = 30;
  Node.validator.validate();
  expect(element.scrollHeight).toBe(5 * 50 + 30);
  list.resetScrollPosition();
  await expect.poll(under).toBe("a");
});

const tile = (width: number) => set(new DataComponent(), { width, height: 100 });

test("in a list that the web view scrolls, a row of the toolkit's follows the finger sideways", async () => {
  const row = set(new ListCollection(), { width: 300, height: 100 });
  row.layout.vertical = false;
  for (let i = 0; i < 8; i++) row.addComponent(tile(100));
  const list = set(new NativeWebScrollCollection(), { width: 300, height: 200 });
  list.addComponent(row);
  for (let i = 0; i < 8; i++) list.addComponent(tile(300));
  stage.addChild(list);
  const scrolled = () => [row.components.scrollX > 40, list.components.scrollY > 20];

  await swipe([150, 50], [50, 53]);
  await expect.poll(scrolled).toEqual([true, false]);
  await swipe([150, 50], [153, 5]);
  await expect.poll(scrolled).toEqual([true, true]);
});
