import { SmilError } from "smil/SmilError";
import { valueNamed } from "zcore/Enum";

const units = { "": 1, s: 1, h: 3600, min: 60, ms: 0.001 };

/** Reads a time as seconds: "1:30", "00:01:30.5", "250ms", "1.5min". */
export function parseClock(value: string): number {
  const parts = value.trim().split(":");
  if (parts.length === 1) return parseTimeCount(parts[0]!);
  if (parts.length > 3) return 0;
  const [seconds = "", minutes = "", hours = "0"] = parts.reverse();
  return Number.parseInt(hours, 10) * 3600 + Number.parseInt(minutes, 10) * 60 + Number.parseFloat(seconds);
}

function parseTimeCount(text: string): number {
  const [, count, unit] = /([\d.]+)(.*)$/s.exec(text) ?? [];
  if (count === undefined) throw new SmilError(201, `Invalid timeCount [${text}]`);
  return Number.parseFloat(count) * (valueNamed(units, unit ?? "") ?? 0);
}
