/*
 * Checks the text helpers on input that simple versions would get wrong, such as accents, repeated
 * blanks and values that look like placeholders.
 */
import { expect, test } from "vitest";
import { capitalize, genUuid, pluralize, stripHTML, substitute } from "zcore/util/Strings";

test("ids are random and of version 4", () => {
  const ids = Array.from({ length: 100 }, genUuid);
  // The fixed 4 and the digit from 8 to b are the version and variant bits.
  for (const id of ids)
    expect(id).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
  expect(new Set(ids).size).toBe(100);
});

test("capitalize keeps blanks and inner capitals", () => {
  expect(capitalize("not  found on éire's iPad")).toBe("Not  Found On Éire's IPad");
});

test("substitute takes values as they are", () => {
  // Values aren't searched for slots again, "$&" has no special meaning, and a slot without a
  // value stays.
  expect(substitute("{1} and {0}, {1}, not {2}", ["{1}", "$&"])).toBe("$& and {1}, $&, not {2}");
});

test("only one thing is singular", () => {
  expect([pluralize("Season"), pluralize("Season", 1), pluralize("Season", 2)]).toEqual([
    "Seasons",
    "Season",
    "Seasons",
  ]);
  expect([pluralize("Child", 1, "Children"), pluralize("Child", 0, "Children")]).toEqual([
    "Child",
    "Children",
  ]);
});

test("stripHTML leaves the text between the tags", () => {
  // A tag may span lines, but a "<" that no ">" follows is kept as text.
  expect(stripHTML('<a\nhref="#">one</a> < two')).toBe("one < two");
});
