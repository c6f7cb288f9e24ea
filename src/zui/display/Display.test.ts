import { beforeEach, expect, test } from "vitest";
import { set } from "zcore/set";
import { type Changed, Node } from "zui/core/Node";
import { Display } from "zui/display/Display";
import "zui/display/DisplayRoot";
import { Text } from "zui/display/Text";
import { Lib } from "zui/Lib";

const validate = () => Node.validator.validate();

function box(width = 0, height = 0, x = 0, y = 0): Display {
  return set(new Display(), { width, height, x, y });
}

let parent: Display;
beforeEach(() => (parent = box(301, 200)));

test("a display that nothing was set on has no styles", () => {
  const display = new Display();
  parent.addChild(display);
  validate();
  expect(display.element.getAttribute("style")).toBeNull();
});

test("gives a child back with its values, which the compiler checks", () => {
  const child: Text = parent.addChild(new Text(), { all: 3, value: "A" });
  expect(child).toMatchObject({ parent, left: 3, bottom: 3, value: "A" });
  // @ts-expect-error no such property
  parent.addChild(new Text(), { centreX: 0.5 });
  // @ts-expect-error another type
  parent.addChild(new Text(), { all: "3" });
});

test.each([
  [
    { left: 10, right: 10 },
    { x: 10, width: 281 },
    { x: 10, width: 80 },
  ],
  [{ left: 10 }, { x: 10, width: 100 }, { x: 10, width: 100 }],
  [{ right: 10 }, { x: 191, width: 100 }, { x: -10, width: 100 }],
  [
    { centerX: 0.5, left: 7 },
    { x: 101, width: 100 },
    { x: 0, width: 100 },
  ],
  [
    { top: 0, bottom: 50 },
    { y: 0, height: 150 },
    { y: 0, height: 30 },
  ],
  [{ bottom: 50 }, { y: 140, height: 10 }, { y: 20, height: 10 }],
  [{ centerY: 1 }, { y: 190, height: 10 }, { y: 70, height: 10 }],
])("with %o stands at %o, and at %o once the parent is 100 x 80", (anchors, first, second) => {
  const child = set(box(100, 10), anchors);
  validate(); // before it has a parent
  parent.addChild(child);
  validate();
  expect(child).toMatchObject(first);
  set(parent, { width: 100, height: 80 });
  validate();
  expect(child).toMatchObject(second);
  const { x, y } = child;
  expect([child.element.style.left || "0px", child.element.style.top || "0px"]).toEqual([`${x}px`, `${y}px`]);
});

test("hears of its position and size in one change, though its parent was made later", () => {
  const told: object[] = [];
  class Inner extends Display {
    override change(changed: Changed<this>) {
      super.change(changed);
      told.push(changed);
    }
  }
  const inner = set(new Inner(), { all: 10 });
  const middle = set(new Display(), { left: 0, right: 0, height: 50 });
  middle.addChild(inner);
  parent.addChild(middle);
  validate();
  expect(inner).toMatchObject({ x: 10, y: 10, width: 281, height: 30 });
  parent.width = 100;
  validate();
  parent.height = 80; // no display depends on this height
  validate();
  expect(told).toEqual([expect.objectContaining({ x: true, width: true, height: true }), { width: true }]);
});

test("shows the size that its parent gives it, though a listener sets another", () => {
  const child = set(new Display(), { left: 0, right: 0 });
  child.changed.addOnce(() => (child.width = 50));
  parent.addChild(child);
  validate();
  expect(child.element.style.width).toBe("301px");
});

test("a column of many rows, each of which finds its own height, is right at once", () => {
  class Row extends Display {
    override change(changed: Changed<this>) {
      super.change(changed);
      if (changed.width) this.height = this.width / 100;
    }
  }
  class Column extends Display {
    protected override childChange(child: Display, changed: Changed<Display>) {
      super.childChange(child, changed);
      this.height = this.children.reduce((sum, { height }) => sum + height, 0);
    }
  }
  const column = parent.addChild(new Column(), { width: 100 });
  for (let i = 0; i < 300; i++) column.addChild(new Row(), { left: 0, right: 0 });
  for (const [width, height] of [
    [100, "300px"],
    [200, "600px"],
  ] as const) {
    column.width = width;
    validate();
    expect(column.element.style.height).toBe(height);
  }
});

test("children come and go in order, on the page as in the list", () => {
  const [a, b, c] = [new Display(), new Display(), new Display()];
  for (const child of [a, b, c]) parent.addChild(child);
  b.bringToFront();
  parent.addChildAt(c, 0);
  expect([...parent]).toEqual([c, a, b]);
  expect([a, b, c].map((child) => child.index)).toEqual([1, 2, 0]);
  expect(parent.element.lastChild).toBe(b.element);

  const other = new Display();
  other.addChild(a);
  expect([...parent]).toEqual([c, b]);
  expect([b.index, a.parent, parent.getChildIndex(a)]).toEqual([1, other, -1]);
  expect(() => a.addChild(other)).toThrow("cannot be a parent hierarchy");
  parent.removeChild(a);
  expect(a.parent).toBe(other);
});

test("the topmost display under a point takes it", () => {
  const inner = box(50, 50, 10, 10);
  const above = box(20, 20, 30, 30);
  const hidden = set(box(301, 200), { visible: false });
  const disabled = set(box(301, 200), { enabled: false });
  const leaf = box(10, 10, 45, 45);
  inner.addChild(leaf);
  for (const child of [inner, above, hidden, disabled]) parent.addChild(child);

  expect(parent.getDisplayUnder(12, 12)).toBe(inner);
  expect(parent.getDisplayUnder(50, 50)).toBe(above);
  expect(parent.getDisplayUnder(60, 60)).toBe(leaf);
  expect(parent.getDisplayUnder(62, 62)).toBe(parent); // the leaf sticks out
  expect(parent.getDisplayUnder(301, 200)).toBe(parent);
  expect(parent.getDisplayUnder(302, 0)).toBeNull();
  parent.scrollY = 100;
  parent.nativeScrollX = 5;
  expect(parent.getDisplayUnder(6, -0)).toBe(parent);
  parent.scrollY = 5;
  expect(parent.getDisplayUnder(6, 6)).toBe(inner);
  expect([inner.rootX, inner.rootY]).toEqual([5, 5]);
});

test("clipping and scrolling move the content, whichever comes first", () => {
  const child = new Display();
  parent.addChild(child);
  parent.scrollY = 20;
  validate();
  parent.clip = true;
  validate();
  const { element, scrollElement } = parent;
  expect(child.element.parentNode).toBe(scrollElement);
  expect([element.style.overflow, element.style.transform]).toEqual(["hidden", ""]);
  expect(scrollElement.style.transform).toBe("translate(0px, -20px)");
  parent.clip = false;
  validate();
  expect([...element.childNodes]).toEqual([child.element]);
  expect([element.style.overflow, element.style.transform]).toEqual(["", "translate(0px, -20px)"]);
});

test("scaling and scrolling keep each other", () => {
  parent.scaleX = 2;
  validate();
  parent.scrollY = 20;
  validate();
  const { scale, transform } = parent.element.style;
  expect([scale, transform]).toEqual(["2 1", "translate(0px, -20px)"]);
});

test.each([
  ["another one", 0, [2]],
  ["the same", 1, [0, 2]],
])("removes the right child, though a listener removes %s", (_, other, left) => {
  const boxes = [box(), box(), box()];
  Lib.display.addChild(parent);
  for (const child of boxes) parent.addChild(child);
  let heard = 0;
  boxes[1]!.removedFromStage = () => {
    if (heard++ === 0) parent.removeChild(boxes[other]!);
  };
  parent.removeChild(boxes[1]!);
  expect(parent.children).toEqual(left.map((place) => boxes[place]));
  expect(parent.children.map(({ index }) => index)).toEqual(left.map((_, i) => i));
  Lib.display.removeChild(parent);
});

test("a moving display is translated, and gets its position at the end", () => {
  const child = box(10, 10, 5, 5);
  parent.childOffset = -2;
  parent.addChild(child);
  validate();
  const { style } = child.element;
  expect([style.left, style.top]).toEqual(["3px", "3px"]);
  child.moving = true;
  child.x = 30;
  validate();
  expect([style.left, style.translate]).toEqual(["3px", "25px"]);
  child.moving = false;
  validate();
  expect([style.left, style.translate]).toEqual(["28px", ""]);
});

test("a resized content resizes the display that follows it", () => {
  parent.resizeY = true;
  parent.contentHeight = 500;
  parent.contentWidth = 400.4;
  expect([parent.height, parent.maxScrollY, parent.maxScrollX]).toEqual([500, 0, 99]);
});
