import { expect, test } from "vitest";
import { keepNamed } from "./namedMembers.js";

test("leaves out what nothing names, also once the last who named it has gone", () => {
  const code = `
    class Row {
      unused() { return this.helper(); }
      helper() { return 1; }
      get width() { return 2; }
      set width(width) {}
      static make() { return new Row(); }
      handleEvent() {}
      byText() {}
      [Symbol.iterator]() {}
    }
    Row.make()["byText"]();`;
  const kept = keepNamed(code);
  expect(kept).toHaveLength(code.length);
  const members = kept.match(/^ {6}\S[^(]*/gm)!.map((member) => member.trim());
  expect(members).toEqual([
    "get width",
    "set width",
    "static make",
    "handleEvent",
    "byText",
    "[Symbol.iterator]",
  ]);
});
