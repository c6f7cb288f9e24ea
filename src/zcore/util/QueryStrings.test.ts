/*
 * Reads query strings into maps and writes maps back as query strings.
 */
import { expect, test } from "vitest";
import { decodeQueryString, encodeQueryString } from "zcore/util/QueryStrings";

// Only the first "=" splits a pair, and the last "a" wins. A lone "%" can't be decoded and stays.
test.each([
  ["?a=x+y&b", { a: "x y", b: "" }],
  ["a=1=2&b=%C3%BC&a=3", { a: "3", b: "ü" }],
  ["?off=100%", { off: "100%" }],
  ["?", {}],
  [null, {}],
])("%j is read", (text, values) => {
  expect(Object.fromEntries(decodeQueryString(text))).toEqual(values);
});

test("values are encoded in their order", () => {
  const values = new Map<string, unknown>([
    ["a", "x y"],
    ["b", "1&2"],
    ["c", 3],
  ]);
  // Blanks are written as "%20", though "+" is read as well.
  expect(encodeQueryString(values)).toBe("?a=x%20y&b=1%262&c=3");
  expect(encodeQueryString(new Map())).toBe("");
});
