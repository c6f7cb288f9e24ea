/*
 * Checks where the layouts place children, what content size they report and which neighbours they
 * find, and that virtual targets hold only the children near the view. Most tests build a target
 * with a layout, run the shared validator and compare positions. Changes to sizes, scroll position
 * or children take effect in the next such pass, so each one is followed by another call.
 */
import { expect, test } from "vitest";
import { set } from "zcore/set";
import { Node } from "zui/core/Node";
import { Display } from "zui/display/Display";
import { VirtualDisplay } from "zui/display/VirtualDisplay";
import { Direction } from "zui/layout/Direction";
import { Layout } from "zui/layout/Layout";
import { WrapLayout } from "zui/layout/WrapLayout";

const validate = () => {
  Node.validator.validate();
};

type Size = readonly [width: number, height: number];

function box([width, height]: Size): Display {
  return set(new Display(), { width, height });
}

/** A 300 x 200 display with children of these sizes, laid out. */
function laidOut<L extends Layout>(layout: L, settings: Partial<Layout>, ...sizes: Size[]) {
  const target = box([300, 200]);
  target.layout = set<Layout>(layout, settings);
  for (const size of sizes) target.addChild(box(size));
  validate();
  return target;
}

const places = (target: Display) => [...target].map(({ x, y }) => [x, y]);

// In the first case y runs 10, 10 + 20 + 5 = 35, 35 + 30 + 5 = 70, and the content ends at 70 + 40
// + 10 = 120. In the last, (100 - 41) / 2 = 29.5 rounds to 30, and -0.5 rounds to 0.
test.each([
  {
    what: "a column with padding and spacing, as wide as its last child",
    layout: { paddingTop: 10, paddingBottom: 10, spacingY: 5 },
    sizes: [
      [60, 20],
      [90, 30],
      [50, 40],
    ] as Size[],
    expected: [
      [0, 10],
      [0, 35],
      [0, 70],
    ],
    content: [50, 120],
  },
  {
    what: "a row",
    layout: { vertical: false, padding: 4, spacing: 1 },
    sizes: [
      [60, 20],
      [90, 30],
    ] as Size[],
    expected: [
      [4, 4],
      [65, 4],
    ],
    content: [159, 38],
  },
  {
    what: "children centred in wider cells, halves going up",
    layout: { cellWidth: 100, cellAlignX: 0.5 },
    sizes: [
      [41, 10],
      [101, 10],
    ] as Size[],
    expected: [
      [30, 0],
      [0, 10],
    ],
    content: [100, 20],
  },
])("lays out $what", ({ layout, sizes, expected, content }) => {
  const target = laidOut(new Layout(), layout, ...sizes);
  expect(places(target)).toEqual(expected);
  expect([target.contentWidth, target.contentHeight]).toEqual(content);
});

test("a child of a column that keeps a distance to its sides is touched where it is drawn", () => {
  const target = laidOut(new Layout(), { paddingTop: 10 }, [100, 20], [100, 20]);
  target.width = 300;
  // With its own left and right the child settles its x itself; the layout only sets y, here 10 +
  // 20 = 30.
  Object.assign(target.children[1]!, { left: 40, right: 20 });
  validate();
  target.width = 200;
  validate();
  expect(places(target)).toEqual([
    [0, 10],
    [40, 30],
  ]);
  expect(target.children[1]!.element.style.left).toBe("40px");
});

test("moves what follows a child that grows, in the same pass", () => {
  const target = laidOut(new Layout(), {}, [10, 20], [10, 20], [10, 20]);
  // Only the cells from this child on lose their place, so the third moves to 20 + 50 = 70.
  target.children[1]!.height = 50;
  validate();
  expect(places(target)).toEqual([
    [0, 0],
    [0, 20],
    [0, 70],
  ]);
  target.removeChildAt(0);
  validate();
  expect(places(target)).toEqual([
    [0, 0],
    [0, 50],
  ]);
});

test.each([new Layout(), new WrapLayout()])(
  "an emptied target has no content left but the padding",
  (layout) => {
    const target = laidOut(layout, { vertical: false, padding: 5 }, [10, 20], [10, 20]);
    for (const child of [...target]) target.removeChild(child);
    validate();
    // Just the height is compared, 5 + 5, because the two layouts differ in width: wrapped rows
    // report 0 there.
    expect(target.contentHeight).toBe(10);
  },
);

test("knows the neighbours", () => {
  const layout = new Layout();
  laidOut(layout, { vertical: false }, [1, 1], [1, 1], [1, 1]);
  const { next, up, left, right } = Direction;
  // Index 2 is the last of a row, so only left leads anywhere; up has no meaning in a single row.
  expect([next, up, left, right].map((direction) => layout.next(2, direction))).toEqual([-1, -1, 1, -1]);
  layout.circular = true;
  expect(layout.next(2, next)).toBe(0);
  expect(layout.next(0, left)).toBe(2);
});

test("wraps rows below the tallest of the row above, and finds its way in both directions", () => {
  const layout = new WrapLayout();
  const target = laidOut(layout, { vertical: false }, [100, 20], [150, 60], [100, 10], [190, 10], [50, 10]);
  // 100 + 150 fits into 300, another 100 does not, so the second row starts at 60, the taller of
  // 20 and 60. There 100 + 190 = 290 fits, and the last box goes to 60 + 10 = 70.
  expect(places(target)).toEqual([
    [0, 0],
    [100, 0],
    [0, 60],
    [100, 60],
    [0, 70],
  ]);
  expect([target.contentWidth, target.contentHeight]).toEqual([0, 80]);
  const { up, down, right } = Direction;
  // Up and down choose the largest overlap: box 1 spans 100 to 250, box 3 100 to 290, so they
  // share 150, while box 2 ends at 100 and shares nothing. Right from the end of a row stays
  // there, and below the last row there is nothing.
  expect(layout.next(1, down)).toBe(3);
  expect(layout.next(3, up)).toBe(1);
  expect(layout.next(3, right)).toBe(3);
  expect(layout.next(4, down)).toBe(-1);

  // Box 1 still fits, as it ends exactly at 250, but box 3 would end at 290 and starts a third
  // row.
  target.width = 250;
  validate();
  expect(places(target)[3]).toEqual([0, 70]);
});

test("wraps columns beside the widest of the column before", () => {
  // 150 + 50 just fills the height of 200. The third box opens a column at 30 + 5 = 35, past the
  // wider of the two.
  const target = laidOut(new WrapLayout(), { spacingX: 5 }, [10, 150], [30, 50], [10, 10]);
  expect(places(target)).toEqual([
    [0, 0],
    [0, 150],
    [35, 0],
  ]);
});

test("what outgrows its line begins the next one", () => {
  const target = laidOut(new WrapLayout(), { vertical: false }, [100, 20], [100, 20]);
  target.getChildAt(1)!.width = 250;
  validate();
  expect(places(target)).toEqual([
    [0, 0],
    [0, 20],
  ]);
});

test.each([
  { what: "of one height", heights: [50], cellHeight: 50 },
  { what: "of their own heights", heights: [40, 50, 60], cellHeight: null },
])("makes only the rows in view, $what", ({ heights, cellHeight }) => {
  const target = new VirtualDisplay();
  target.requestChild = (index) => box([300, heights[index % heights.length]!]);
  set(target, { width: 300, height: 200 });
  target.layout = set(new Layout(), { cellHeight });
  target.populate(3000);
  validate();
  // A given height yields 3000 * 50 at once; without one the length is the fixed assumption until
  // the last cell has its place.
  expect(target.contentHeight).toBe(cellHeight ? 150_000 : 100_000);

  // The steps cover a short move, a jump beyond every row made so far, and the way back.
  for (const scrollY of [0, 110, 5020, 60]) {
    target.scrollY = scrollY;
    validate();
    // The order in which the target yields its children need not be that of their indices.
    const rows = [...target].sort((a, b) => a.index - b.index);
    expect(rows[0]!.y).toBeLessThanOrEqual(scrollY);
    expect(rows[1]!.y).toBeGreaterThan(scrollY);
    expect(rows.at(-1)!.y).toBeLessThan(scrollY + 200);
    expect(rows.at(-1)!.y + rows.at(-1)!.height).toBeGreaterThanOrEqual(scrollY + 200);
    expect(target.element.childNodes).toHaveLength(rows.length);
  }
  target.scrollY = 0;
  for (const count of [1, 0]) {
    target.populate(count);
    validate();
    expect(target.element.childNodes).toHaveLength(count);
  }
});

test("keeps the low boxes of a row that is half in view", () => {
  const target = new VirtualDisplay();
  const made: number[] = [];
  target.requestChild = (index) => {
    made.push(index);
    return box([100, index % 2 ? 60 : 20]);
  };
  set(target, { width: 250, height: 50, scrollY: 30 });
  target.layout = set(new WrapLayout(), { vertical: false });
  target.populate(100);
  validate();
  // Counts only what the second pass makes.
  made.length = 0;
  target.scrollY = 31;
  validate();
  // Rows hold two boxes, 20 and 60 high. Box 0 ends at 20, above the view, yet stays because its
  // row reaches down to 60; the second row completes the four.
  expect([target.visibleChildren.size, made]).toEqual([4, []]);
});
