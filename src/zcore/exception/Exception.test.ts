/*
 * Compares the text that `toString` builds: the full name set on the prototype, the message and,
 * where there is one, the cause.
 */
import { expect, test } from "vitest";
import { Exception, RangeException, UnsupportedPlatformException } from "zcore/exception/Exception";

test("an exception names its kind, its message and what led to it", () => {
  expect(String(new UnsupportedPlatformException())).toBe(
    "zcore.exception.UnsupportedPlatformException: Feature not supported on this platform",
  );
  expect(String(RangeException.numeric(7, 0, 3))).toBe(
    "zcore.exception.RangeException: 7 was not within range 0..3",
  );
  const cause = new Error("no room");
  // An `Error` as cause is printed with its stack, not just its message.
  expect(String(new Exception("Not saved", cause))).toBe(
    `zcore.exception.Exception: Not saved\n\t Caused by: ${cause.stack}`,
  );
  // A cause of another kind has no stack and is printed as plain text.
  expect(String(new Exception("Not saved", "full"))).toMatch(/\n\t Caused by: full$/);
});
