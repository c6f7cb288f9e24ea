import { afterEach, expect, test, vi } from "vitest";
import { GridBehavior } from "store/view/behavior/GridBehavior";
import { NativeWebScrollCollection } from "store/view/layout/NativeWebScrollCollection";
import { ArrayList } from "zdata/ArrayList";
import { ComponentFactory } from "zui/core/ComponentFactory";
import { DataComponent } from "zui/core/DataComponent";
import { Node } from "zui/core/Node";
import { Display } from "zui/display/Display";
import "zui/display/DisplayRoot";
import { AlignX } from "zui/layout/AlignX";
import { Lib } from "zui/Lib";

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
  const list = Object.assign(new NativeWebScrollCollection(), { width: 100, height: 100 });
  list.factory = new ComponentFactory(() => Object.assign(new DataComponent(), { width: 100, height: 50 }));
  stage.addChild(list);
  list.data = new ArrayList(["a", "b", "c", "d", "e"]);
  Node.validator.validate();
  const under = () => (stage.getDisplayUnder(50, 10) as DataComponent).data;
  expect(under()).toBe("a");

  const { element } = list.components;
  element.scrollTop = 150;
  await vi.waitFor(() => expect(under()).toBe("d"));
  list.layout.paddingBottom = 30;
  Node.validator.validate();
  expect(element.scrollHeight).toBe(5 * 50 + 30);
  list.resetScrollPosition();
  await vi.waitFor(() => expect(under()).toBe("a"));
});
