/*
 * Parses addresses, compares their parts and builds the text again from them. The second test
 * changes a parsed address and checks that the rebuilt text follows.
 */
import { expect, test } from "vitest";
import { URI } from "zcore/net/URI";

test.each<[string, Partial<URI>, string?]>([
  ["", { scheme: null, host: null, path: "", authority: null }],
  ["movie/1", { host: "movie", path: "/1" }],
  ["../a/", { host: null, path: "../a" }, "../a"],
  ["ws://h:80/a/b/", { scheme: "ws", port: 80, authority: "h:80", qualifiedHost: "ws://h" }, "ws://h/a/b"],
  ["localhost:8080/x", { scheme: null, host: "localhost", port: 8080, path: "/x" }],
  ["http://127.0.0.1:8080/", { scheme: "http", host: "127.0.0.1", port: 8080, path: "/" }],
  ["http://3cdn.example/a", { host: "3cdn.example", port: 80 }],
  ["http://[::1]:81/", { host: "[::1]", port: 81 }],
  ["www.x.example/a", { scheme: "http", host: "www.x.example" }, "http://www.x.example/a"],
  ["/account/welcome?id=7#top", { host: null, fragment: "top", resource: "/account/welcome?id=7#top" }],
  [
    "ftp://me:p:w@h/d/f.txt",
    { user: "me", password: "p:w", host: "h", file: "f.txt", directory: "/d", authority: "me:p:w@h" },
  ],
  ["/f.txt", { file: "f.txt", directory: "" }],
  ["mailto:me@x.example", { scheme: "mailto", user: "me", host: "x.example" }],
])("%j in its parts", (text, parts, rebuilt = text) => {
  const uri = URI.parse(text);
  expect(uri).toMatchObject(parts);
  expect(uri.toString()).toBe(rebuilt);
  expect(uri.copy().equals(rebuilt)).toBe(true);
});

test("what is set goes into the address", () => {
  const uri = URI.parse("http://h/collect?v=1");
  uri.parameters.set("t", "a&b");
  uri.scheme = "https";
  // No port was given, so the default moves from 80 to 443 with the scheme and stays unwritten.
  expect(uri.toString()).toBe("https://h/collect?v=1&t=a%26b");
  // The setter replaces the whole map: v and t are gone, and "%20" is decoded, then encoded again.
  uri.query = "?x=%20";
  uri.port = 8443;
  expect(uri.toString()).toBe("https://h:8443/collect?x=%20");
});
