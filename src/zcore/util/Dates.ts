import { FormatException } from "zcore/exception/Exception";

/** What nearly every date looks like. The browser reads these far quicker, and lists hold thousands. */
const USUAL = /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\dZ$/;

/** Reads an ISO date and time. Without an offset it is UTC, not the phone's time. */
export function fromISOString(text: string | null | undefined): Date {
  const usual = text && USUAL.test(text) ? new Date(text) : null;
  if (usual && !Number.isNaN(usual.getTime())) return usual;
  const parts = /^\s*(\d+)-(\d+)-(\d+)T(\d+):(\d+):(\d+)(\.\d+)?(?:([+-])(\d\d):?(\d\d)?)?/.exec(text ?? "");
  if (!parts) {
    throw new FormatException(
      `Date string is not in ISO compliant YYYY-MM-DDThh:mm:ssZ format [${text ?? "null"}]`,
    );
  }
  const [year, month, day, hours, minutes, seconds] = parts.slice(1, 7).map(Number) as Six;
  const offset = (Number(parts[9] ?? 0) * 60 + Number(parts[10] ?? 0)) * (parts[8] === "-" ? -1 : 1);
  const milliseconds = Math.floor(Number(parts[7] ?? 0) * 1000);
  const date = new Date(0);
  date.setUTCFullYear(year, month - 1, day); // `Date.UTC` takes the year 1 for 1901
  date.setUTCHours(hours, minutes - offset, seconds, milliseconds);
  return date;
}

/** Reads an ISO date and time, or gives null where there is none. */
export function toDate(text: string | null | undefined): Date | null {
  try {
    return fromISOString(text);
  } catch {
    return null;
  }
}

type Six = [number, number, number, number, number, number];

const units: Record<string, number> = { D: 86_400_000, H: 3_600_000, M: 60_000, S: 1000 };

/** The milliseconds of a period such as "P1DT2H30M" or "PT1.5S". M is always minutes. */
export function parsePeriod(text: string): number {
  let total = 0;
  for (const [, count, unit] of text.matchAll(/(\d+(?:\.\d+)?)([DHMS])/g))
    total += Number(count) * units[unit!]!;
  return total;
}

/** The day as in 05/03/24, where the user is. */
export function shortDate(date: Date): string {
  const parts = [date.getDate(), date.getMonth() + 1, date.getFullYear() % 100];
  return parts.map((part) => String(part).padStart(2, "0")).join("/");
}

/** The time of day as "hh:mm:ss". */
export function toTimeCode(milliseconds: number): string {
  const seconds = Math.trunc(milliseconds / 1000) % 86_400;
  return new Date((seconds < 0 ? seconds + 86_400 : seconds) * 1000).toISOString().slice(11, 19);
}
