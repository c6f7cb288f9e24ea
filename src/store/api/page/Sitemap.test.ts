import { Sitemap } from "store/api/page/Sitemap";
import { TPageRef } from "store/api/page/TPageRef";
import { expect, test } from "vitest";
import { set } from "zcore/set";

function page(path: string): TPageRef {
  return set(new TPageRef(null, path), { path });
}

const sitemap = new Sitemap();
for (const path of ["/", "/movie/{id}", "/tv-genre/{genre}", "/movie/new", "/show/{id}/{part}"])
  sitemap.add(page(path));

test.each<[path: string, found: string | null, parameters?: Record<string, string>]>([
  ["/", "/"],
  ["", null],
  ["/MOVIE/123", "/movie/{id}", { id: "123" }],
  ["/movie/new", "/movie/{id}", { id: "new" }],
  ["/movie/123/cast", null],
  ["/movie", null],
  ["/tv-genre/science_fiction", "/tv-genre/{genre}", { genre: "science fiction" }],
  ["/show/a%2Fb/100%", "/show/{id}/{part}", { id: "a/b", part: "100%" }],
])("%s leads to %s", (path, found, parameters = {}) => {
  const ref = sitemap.pageWithPath(path);
  expect(ref?.id ?? null).toBe(found);
  expect(Object.fromEntries(ref?.pathParameters(path) ?? [])).toEqual(parameters);
});

test("a path is built from the known parameters, and keeps the others as they are", () => {
  const known = new Map([["id", "a b/c"]]);
  expect(page("/show/{id}/{part}").buildPath(known)).toBe("/show/a_b%2Fc/{part}");
});
