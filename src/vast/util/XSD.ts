/** How ad documents write their values. What can't be read is null. */

export function toDecimal(text: string | null): number | null {
  const value = Number.parseFloat(text ?? "");
  return Number.isFinite(value) ? value : null;
}

export function toWhole(text: string | null): number | null {
  const value = toDecimal(text);
  return value === null ? null : Math.trunc(value);
}

export function toBool(text: string | null): boolean | null {
  if (text === "true" || text === "1") return true;
  return text === "false" || text === "0" ? false : null;
}

/** "hh:mm:ss" or "hh:mm:ss.mmm" in seconds; a time zone behind it doesn't count. */
export function toTime(text: string | null): number | null {
  const [, hours, minutes, seconds] =
    /^\s*(\d+):(\d+):(\d+(?:\.\d*)?)\s*(?:[Z+-].*)?$/s.exec(text ?? "") ?? [];
  return seconds === undefined ? null : Number(hours) * 3600 + Number(minutes) * 60 + Number(seconds);
}

export function fromTime(seconds: number): string {
  const thousandths = Math.round(seconds * 1000);
  const whole = Math.floor(thousandths / 1000);
  const time = [whole / 3600, (whole / 60) % 60, whole % 60]
    .map((part) => pad(Math.floor(part), 2))
    .join(":");
  return thousandths % 1000 ? `${time}.${pad(thousandths % 1000, 3)}` : time;
}

const pad = (value: number, length: number) => String(value).padStart(length, "0");
