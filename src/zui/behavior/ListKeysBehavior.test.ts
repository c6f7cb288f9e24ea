import { afterEach, expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { set } from "zcore/set";
import { ListKeysBehavior } from "zui/behavior/ListKeysBehavior";
import { ScrollBehavior } from "zui/behavior/ScrollBehavior";
import { DataButton } from "zui/control/DataButton";
import { Node } from "zui/core/Node";
import { Display } from "zui/display/Display";
import "zui/display/DisplayRoot";
import { SLACK, Touch } from "zui/event/Touch";
import { VirtualDisplay } from "zui/display/VirtualDisplay";
import { Layout } from "zui/layout/Layout";
import { WrapLayout } from "zui/layout/WrapLayout";
import { Lib } from "zui/Lib";

const frame = () => new Promise(requestAnimationFrame);

function row(name: string, width = 100): DataButton {
  const button = set(new DataButton(), { width, height: 50 });
  button.ariaLabel = name;
  return button;
}

/** A list of 100 x 200 between two buttons. */
function place(list: Display): void {
  for (const display of [
    row("before"),
    set(list, { y: 60, width: 100, height: 200, clip: true }),
    row("after"),
  ])
    Lib.display.addChild(display);
  Node.validator.validate();
}

function filled(count: number, layout: Layout, width?: number): Display {
  const list = set(new Display(), { layout });
  for (let i = 0; i < count; i++) list.addChild(row(`${i}`, width));
  return list;
}

/** Presses the keys, and gives the label of what has the focus after each. */
async function press(...keys: string[]) {
  const names: (string | null)[] = [];
  for (const key of keys) {
    await userEvent.keyboard(key.startsWith("{") ? key : `{${key}}`);
    await frame();
    await frame();
    names.push(document.activeElement!.ariaLabel);
  }
  return names;
}

const lists = {
  "scrolled by the toolkit": () => {
    const list = filled(40, new Layout());
    new ScrollBehavior(list);
    new ListKeysBehavior(list);
    return list;
  },
  "scrolled by the web view": () => {
    const list = filled(40, new Layout());
    list.element.classList.add("scrollable-y");
    new ListKeysBehavior(list);
    return list;
  },
  "with rows made on demand": () => {
    const list = new VirtualDisplay();
    const scroller = new ScrollBehavior(list);
    list.requestChild = (index) => row(`${index}`);
    list.populate(40);
    list.layout = set(new Layout(), { cellHeight: 50 });
    new ListKeysBehavior(list, (shown) => scroller.setTarget(shown, false));
    return list;
  },
};

afterEach(() => {
  for (const child of [...Lib.display]) Lib.display.removeChild(child);
});

test.each(Object.entries(lists))(
  "a long list %s is one Tab stop, and keys move on in it",
  async (_, make) => {
    const list = make();
    place(list);
    (Lib.display.children[0] as DataButton).element.focus();
    expect(await press("Tab", "ArrowDown", "ArrowDown", "ArrowUp", "ArrowRight")).toEqual([
      "0",
      "1",
      "2",
      "1",
      "1",
    ]);
    expect(await press("PageDown", "PageDown", "PageUp", "End", "Home")).toEqual(["4", "7", "4", "39", "0"]);
    expect(await press("PageDown", "Tab")).toEqual(["3", "after"]);
    expect(await press("{Shift>}{Tab}{/Shift}", "{Shift>}{Tab}{/Shift}")).toEqual(["3", "before"]);

    await press("Tab", "End");
    const { element } = list;
    const shown = document.activeElement!.getBoundingClientRect();
    expect(shown.bottom).toBeLessThanOrEqual(element.getBoundingClientRect().bottom + 1);
  },
);

test("in a grid, an arrow leads to the next tile in its direction", async () => {
  const list = filled(8, set(new WrapLayout(), { vertical: false }), 30);
  new ListKeysBehavior(list);
  place(list);
  (list.children[0] as DataButton).element.focus();
  expect(
    await press("ArrowRight", "ArrowRight", "ArrowRight", "ArrowDown", "ArrowDown", "ArrowLeft", "ArrowUp"),
  ).toEqual(
    ["1", "2", "2", "5", "7", "6", "3"], // prettier-ignore
  );
});

test("a finger that swipes sideways over a row taps nothing", () => {
  const list = filled(1, new Layout());
  new ListKeysBehavior(list);
  place(list);
  let taps = 0;
  (list.getChildAt(0) as DataButton).actioned.add(() => taps++);
  for (const way of [SLACK, SLACK + 1]) {
    const touch = new Touch(20, 80);
    Touch.start(touch);
    touch.updatePosition(20 + way, 80);
    touch.complete();
  }
  expect(taps).toBe(1);
});
