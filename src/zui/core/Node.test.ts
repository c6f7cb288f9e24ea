import { expect, test, vi } from "vitest";
import { Node, type Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";

class Box extends observed(Node, { width: 0, title: null as string | null }) {
  readonly seen: string[][] = [];
  cascade: ((changed: Changed<Box>) => void) | null = null;

  override change(changed: Changed<this>) {
    super.change(changed);
    this.seen.push(Object.keys(changed).filter((name) => changed[name as keyof this]));
    this.cascade?.(changed);
  }
}

const validate = () => {
  Node.validator.validate();
};

test("delivers all changes of a frame in one call, and none for a value set there and back", () => {
  const box = new Box();
  box.width = 5;
  box.width = 0;
  validate();
  expect(box.seen).toEqual([]);

  box.width = 5;
  box.width = 7;
  box.title = "a";
  expect(box.getPreviousValue("width")).toBe(0);
  validate();
  expect(box.seen).toEqual([["width", "title"]]);
  expect(box.getInitialValue("width")).toBe(0);
  expect(box.getChangedValues()).toEqual({ width: true, title: true });
});

test("validates what changes during the pass in the same pass", () => {
  const first = new Box();
  const second = new Box();
  first.cascade = () => (second.width = first.width);
  second.width = 1;
  first.width = 3;
  validate();
  expect(second.width).toBe(3);
  expect(second.seen).toEqual([["width"], ["width"]]);
});

test("a change or a listener that throws is reported and stops nobody", () => {
  const reported = vi.fn((event: ErrorEvent) => {
    event.preventDefault();
  });
  addEventListener("error", reported);
  const [bad, watched, good] = [new Box(), new Box(), new Box()];
  const fail = () => {
    throw new Error("bad");
  };
  const heard = vi.fn();
  bad.cascade = fail;
  watched.changed.add(heard);
  watched.changed.add(fail);
  watched.whenChanged(["title", "width"], fail);
  watched.whenChanged(["title"], heard);
  bad.width = watched.width = good.width = 1;
  validate();
  removeEventListener("error", reported);
  expect(reported).toHaveBeenCalledTimes(3);
  expect(heard).toHaveBeenCalledOnce();
  expect([watched.seen, good.seen]).toEqual([[["width"]], [["width"]]]);
});

test("nodes that run in a circle go on in the next pass", () => {
  const box = new Box();
  box.cascade = () => box.width++;
  box.width = 1;
  validate();
  const rounds = box.seen.length;
  expect(rounds).toBeLessThan(200);
  validate();
  expect(box.seen.length).toBeGreaterThan(rounds);
  box.cascade = null;
  validate();
});

test("a bound property follows before the source's own change", () => {
  const source = new Box();
  const target = new Box();
  source.width = 2;
  source.bindValue("width", target, "width");
  expect(target.width).toBe(2);
  source.cascade = () => (source.title = String(target.width));
  source.width = 9;
  validate();
  expect(source.title).toBe("9");
});
