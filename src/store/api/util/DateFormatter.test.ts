import { DateFormatterImpl, TimePrecision } from "store/api/util/DateFormatter";
import { expect, test } from "vitest";

/** A Tuesday at noon. */
const now = new Date(2024, 2, 5, 12);
const formatter = new DateFormatterImpl(() => now.getTime());
const inHours = (hours: number) => new Date(now.getTime() + hours * 3_600_000);
const inDays = (days: number) => inHours(24 * days);

test.each([
  [-0.001, "Expired"],
  [0.005, "1 Minute"],
  [119 / 60, "119 Minutes"],
  [47, "47 Hours"],
  [3 * 24, "3 Days"],
  [29 * 24, "1 Month"],
  [100 * 24, "3 Months"],
  [400 * 24, "1+ Years"],
])("%d hours left: %s", (hours, text) => {
  expect(formatter.formatRemainingTime(inHours(hours))).toBe(text);
});

test("a remaining time is empty where its unit is larger than the precision", () => {
  expect(formatter.formatRemainingTime(inDays(100), TimePrecision.Day)).toBe("");
  expect(formatter.formatRemainingTime(inDays(700), TimePrecision.Month)).toBe("");
});

test.each([
  [-3, 30, "Just Added"],
  [-0.5, 30, "New"], // from midnight on
  [-10, 3, "Last Chance"],
  [-0.1, 0.5, "Last Chance"],
  [-10, 30, ""],
  [-10, -1, "Expired"],
  [5, 4, "Expired"],
])("an offer from day %d to day %d: %s", (start, end, badge) => {
  expect(formatter.formatContextualBadge(inDays(start), inDays(end))).toBe(badge);
});

test.each([
  [new Date(2024, 2, 5, 10), ""],
  [new Date(2024, 2, 5, 11, 50), "Now on"],
  [new Date(2024, 2, 5, 21, 5), "9:05 PM"],
  [new Date(2024, 2, 8, 0, 30), "Friday 12:30 AM"],
  [new Date(2024, 2, 15, 21, 5), "Friday 15 - 9:05 PM"],
  [new Date(2024, 3, 5, 21, 5), "5 April - 9:05 PM"],
  [new Date(2025, 2, 5, 21, 5), "5 March 2025 - 9:05 PM"],
])("an hour's programme at %s: %s", (start, text) => {
  expect(formatter.formatBroadcastDate(start, new Date(start.getTime() + 3_600_000))).toBe(text);
});
