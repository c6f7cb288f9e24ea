/*
 * Covers reading dates and periods and writing time codes, with odd input for each.
 */
import { expect, test } from "vitest";
import { FormatException } from "zcore/exception/Exception";
import { fromISOString, parsePeriod, toTimeCode } from "zcore/util/Dates";

// An offset is subtracted to reach UTC: 23:30 at -0130 becomes 01:00 of the next day. Digits
// beyond milliseconds are cut off.
test.each([
  ["2015-03-04T05:06:07Z", "2015-03-04T05:06:07.000Z"],
  ["2015-03-04T05:06:07", "2015-03-04T05:06:07.000Z"],
  ["2015-03-04T05:06:07.5Z", "2015-03-04T05:06:07.500Z"],
  ["2015-03-04T05:06:07.0891234+01:00", "2015-03-04T04:06:07.089Z"],
  ["2015-12-31T23:30:00-0130", "2016-01-01T01:00:00.000Z"],
  ["0001-01-01T00:00:00", "0001-01-01T00:00:00.000Z"],
])("%s is read as %s", (text, utc) => {
  expect(fromISOString(text).toISOString()).toBe(utc);
});

test.each(["2015-03-04", "2015-03-04T05:06", "", null])("%j is no date and time", (text) => {
  expect(() => fromISOString(text)).toThrow(FormatException);
});

test("periods", () => {
  // A number without a unit is skipped, so "PT0.25H7" is 900,000.
  expect(["P1DT2H30M", "1.5S", "PT0.25H7", "soon"].map(parsePeriod)).toEqual([95_400_000, 1500, 900_000, 0]);
});

test("a time code stays within its day", () => {
  // 90,061 seconds less a day of 86,400 leave 3,661, or 01:01:01.
  expect([90_061_999, 0, -1000].map(toTimeCode)).toEqual(["01:01:01", "00:00:00", "23:59:59"]);
});
