/*
 * Looks up the words for status codes; 418 has none and gives null.
 */
import { expect, test } from "vitest";
import { getReason } from "zcore/net/HttpStatusCode";

test("a status in words", () => {
  expect([404, 200, 505, 418].map(getReason)).toEqual([
    "Not Found",
    "Ok",
    "Http Version Not Supported",
    null,
  ]);
});
