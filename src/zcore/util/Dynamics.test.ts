/*
 * Exercises merging, copying and path lookup on plain records and on a class instance. Merging
 * changes its target in place, so the tests look at identity as well as at values.
 */
import { expect, test } from "vitest";
import { copy, merge, resolve } from "zcore/util/Dynamics";

test("records are merged, lists and single values replaced", () => {
  class Config {
    service = { url: "a", retries: 3 };
    ages = [1, 2];
    title: string | null = "old";
  }
  const config = new Config();
  const { service } = config;
  const day = new Date(0);
  // `retries` survives because `service` is merged field by field, while the date is no record and
  // is taken whole.
  merge(config, { service: { url: "b", day }, ages: [3], title: null });
  expect(config).toEqual({ service: { url: "b", retries: 3, day }, ages: [3], title: null });
  // The inner record is still the same object, so references taken before the merge see the new
  // values.
  expect(config.service).toBe(service);
});

test("merging can keep the values that are there", () => {
  // Only the nulls `b` and `d` are filled. `e` is a record that the target lacks, and without
  // overwriting it isn't added.
  const kept = merge({ a: 1, b: null, c: { d: null } }, { a: 2, b: 3, c: { d: 4 }, e: { f: 5 } }, false);
  expect(kept).toEqual({ a: 1, b: 3, c: { d: 4 } });
  expect(merge({ a: "text" }, { a: null }, true, false)).toEqual({ a: "text" });
});

test("a copy shares no record with its source, and circles close in the copy", () => {
  const source: Record<string, unknown> = { inner: { value: 1 } };
  source.self = source;
  const made = copy(source);
  expect(made.inner).toEqual(source.inner);
  expect(made.inner).not.toBe(source.inner);
  expect(made.self).toBe(made);
});

test("a file cannot reach what all objects share", () => {
  // `JSON.parse` makes "__proto__" an ordinary field, which an object literal would not, so the
  // merge really meets that name.
  merge({}, JSON.parse('{"__proto__": {"bad": 1}, "constructor": {"prototype": {"bad": 1}}}') as object);
  expect("bad" in {}).toBe(false);
});

test("a path is followed field by field", () => {
  expect(resolve({ a: { b: 0 } }, "a.b")).toBe(0);
  expect(() => resolve({ a: { b: 0 } }, "a.c.d")).toThrow("Field c not found on object [object Object]");
});
