/*
 * Sends texts to Base64 and back, with and without padding, in the standard alphabet and in that
 * of addresses.
 */
import { expect, test } from "vitest";
import { Base64 } from "zcore/crypto/Base64";

test.each([
  ["", ""],
  ["a", "YQ=="],
  ["ab", "YWI="],
  ["abc", "YWJj"],
  ["ü€😀", "w7zigqzwn5iA"],
  ["~~>>??", "fn4+Pj8/"],
])("%j is %j", (text, encoded) => {
  expect(Base64.encode(text)).toBe(encoded);
  expect(Base64.decode(encoded)).toBe(text);
  expect(Base64.decode(encoded.replace(/=/g, ""))).toBe(text);
});

test("token payloads are read in the alphabet of addresses", () => {
  // Decoding takes "-" and "_" whatever the variants; writing them needs an instance made with
  // "-_".
  expect(Base64.decode("fn4-Pj8_")).toBe("~~>>??");
  expect(new Base64("-_").encodeString("~~>>??")).toBe("fn4-Pj8_");
});

test("a character outside the alphabet is an error", () => {
  expect(() => Base64.decode("YW*j")).toThrow();
});
