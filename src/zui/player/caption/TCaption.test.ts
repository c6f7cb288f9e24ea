import { expect, test } from "vitest";
import { set } from "zcore/set";
import { TCaption } from "zui/player/caption/TCaption";

test("a caption has its time and look, and shares them with its parts", () => {
  const caption = set(new TCaption(null, "c"), { startTime: 10, duration: 2 });
  expect([9.9, 10, 11.9, 12].map((time) => caption.inRange(time))).toEqual([false, true, true, false]);
  caption.addText("Who's ");
  caption.addText("there?", { italic: true });
  expect([String(caption), caption.values[0]!.style]).toEqual(["Who's there?", caption.style]);
  const child = caption.addChild();
  child.style.alignY = 0;
  expect(child).toMatchObject({ id: "c", startTime: 10, duration: 2 });
  expect([caption.children, caption.style.alignY]).toEqual([[child], 1]);
});
