import { BoxLayout } from "store/view/layout/BoxLayout";
import { HeroPackshotLayout } from "store/view/layout/HeroPackshotLayout";
import { ThresholdLayout } from "store/view/layout/ThresholdLayout";
import { expect, test } from "vitest";
import { set } from "zcore/set";
import { Node } from "zui/core/Node";
import { Display } from "zui/display/Display";
import { AlignX } from "zui/layout/AlignX";
import type { Layout } from "zui/layout/Layout";

/** A display of this width with so many children, laid out. */
function laidOut<L extends Layout>(layout: L, settings: Partial<L>, width: number, count: number) {
  const target = set(new Display(), { width, height: 300 });
  target.layout = set(layout, settings);
  for (let i = 0; i < count; i++) target.addChild(new Display(), { width: 686, height: 50 });
  Node.validator.validate();
  return target;
}

const cell = { cellWidth: 100, cellHeight: 40, spacingY: 5 };
const flexible = { flexibleSpacingX: true, minSpacingX: 8, maxSpacingX: 16 };

test.each([
  { what: "a last column that needs no gap", settings: { spacingX: 15 }, width: 331, columns: 3, left: 1 },
  { what: "an exact fit with gaps", settings: { spacingX: 15 }, width: 330, columns: 3, left: 0 },
  { what: "gaps held down", settings: { ...flexible, cellWidth: 232 }, width: 1000, columns: 4, left: 12 },
  { what: "gaps held up", settings: { ...flexible, cellWidth: 120 }, width: 370, columns: 2, left: 61 },
  {
    what: "an area narrower than a cell",
    settings: { ...flexible, paddingLeft: 7 },
    width: 90,
    columns: 1,
    left: 7,
  },
  {
    what: "columns on the right",
    settings: { lanes: 2, alignX: AlignX.right },
    width: 330,
    columns: 2,
    left: 130,
  },
])("fits boxes: $what", ({ settings, width, columns, left }) => {
  const layout = new BoxLayout();
  const target = laidOut(layout, { ...cell, ...settings }, width, 7);
  expect(layout.calculatedLanes).toBe(columns);
  expect([target.children[0]!.x, target.children[0]!.y]).toEqual([left, 0]);
  expect([target.children[columns]!.x, target.children[columns]!.y]).toEqual([left, 45]);
  expect(target.contentHeight).toBe(Math.ceil(7 / columns) * 45 - 5);
});

test("a growing grid leaves its children where they are, and a narrower grid places all anew", () => {
  const target = laidOut(new BoxLayout(), { ...cell, alignX: AlignX.left }, 400, 6);
  const placed = [...target].map(({ x, y }) => [x, y]);
  for (let i = 0; i < 4; i++) target.addChild(new Display());
  Node.validator.validate();
  expect([...target].slice(0, 6).map(({ x, y }) => [x, y])).toEqual(placed);
  expect([target.children[6]!.x, target.children[6]!.y, target.contentHeight]).toEqual([200, 45, 130]);
  target.width = 200;
  Node.validator.validate();
  expect([target.children[6]!.x, target.children[6]!.y, target.contentHeight]).toEqual([0, 135, 220]);
});

test("pages a row of boxes by whole cells", () => {
  const layout = new BoxLayout();
  const settings = { vertical: false, alignX: AlignX.left, cellWidth: 178, cellHeight: 100, spacingX: 10 };
  const target = laidOut(layout, settings, 400, 12);
  expect(target.contentWidth).toBe(12 * 188 - 10);
  expect([layout.pageLeft(), layout.pageRight(), layout.pageRight(1800)]).toEqual([null, 376, 1846]);
  target.scrollX = 1846;
  expect([layout.pageLeft(), layout.pageLeft(300), layout.pageRight()]).toEqual([1470, 0, null]);
});

test("puts a large cell before columns of small ones, and never pages into its middle", () => {
  const layout = new HeroPackshotLayout();
  const settings = {
    ...{ cellWidth: 138, cellHeight: 100, spacingX: 17, paddingLeft: 8, paddingRight: 8 },
    ...{ heroCellWidth: 284, heroCellHeight: 211 },
  };
  const target = laidOut(layout, settings, 351, 11);
  expect([target.contentWidth, target.contentHeight]).toEqual([1075, 211]);
  expect([...target].slice(0, 4).map(({ x, y, width }) => [x, y, width])).toEqual([
    [8, 0, 284],
    [309, 0, 138],
    [309, 111, 138],
    [464, 0, 138],
  ]);
  target.scrollX = 400;
  layout.heroCellWidth = 200;
  expect([layout.pageLeft(), layout.pageLeft(217)]).toEqual([217, 0]);
});

test.each([
  { bounds: { minWidth: 300, maxWidth: 30000 }, width: 280, expected: [0, 35, 300] },
  { bounds: { minWidth: 300, maxWidth: 30000 }, width: 1024, expected: [0, 35, 1024] },
  { bounds: {}, width: 1024, expected: [169, 35, 686] },
])("centres a view in a layer $width wide", ({ bounds, width, expected }) => {
  const layout = new ThresholdLayout();
  const target = laidOut(layout, { ...bounds, paddingTop: 35, vertical: false }, width, 2);
  const own = set(new Display(), { x: 5, y: 6, width: 7 });
  layout.ignoredChildren.add(own);
  target.addChild(own);
  Node.validator.validate();
  expect([...target].map((child) => [child.x, child.y, child.width])).toEqual([
    expected,
    expected,
    [5, 6, 7],
  ]);
});
