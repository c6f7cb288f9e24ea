import { type Line, Typeface } from "./Typeface";

const file = (name: string) => new URL(`./type/${name}-normal.woff`, import.meta.url);

interface Face {
  file: string;
  /** Set in capitals. */
  caps?: boolean;
  /** Between letters, in ems. */
  spacing?: number;
  /** Makes the strokes heavier, by this many ems, so that a small poster still shows them. */
  heavier?: number;
}

const FACES = {
  poster: { file: "anton-latin-400", caps: true, spacing: 0.005 },
  tall: { file: "league-gothic-latin-400", caps: true, spacing: 0.015 },
  slab: { file: "alfa-slab-one-latin-400", caps: true },
  fashion: { file: "abril-fatface-latin-400" },
  warm: { file: "fraunces-latin-900" },
  stone: { file: "cinzel-latin-700", caps: true, spacing: 0.03 },
  deco: { file: "limelight-latin-400" },
  brush: { file: "caveat-brush-latin-400" },
  modern: { file: "josefin-sans-latin-700", caps: true, spacing: 0.06 },
  thin: { file: "josefin-sans-latin-300", caps: true, spacing: 0.22, heavier: 0.022 },
} satisfies Record<string, Face>;

export type FaceName = keyof typeof FACES;

export interface Box {
  x: number;
  y: number;
  w: number;
  h: number;
}

export interface Setting {
  colour: string;
  accent: string;
  align: "left" | "centre";
  /** Where the lines stand in a box that is higher than they need. */
  stand: "top" | "middle" | "bottom";
  /** How many times larger than the smallest line another may be. */
  uneven?: number;
  /** A small line above the title. */
  kicker?: string | undefined;
}

const SMALL = /^(the|a|an|of|and|in|to|for|with|at|on|by|from|or|is)$/i;
/** Between lines, as a share of a capital's height; small letters need room for their tails. */
const LEADING = { caps: 0.2, mixed: 0.36 };
/** Between a comma and the letters below it. */
const CLEAR = 1.8;
const MOST_LINES = 5;
/** How tall the capitals of a little line must be, on a sheet whose shorter side measures 100. */
const LEGIBLE = 6;

const read = new Map<FaceName, Typeface>();

function typeface(name: FaceName): Typeface {
  let face = read.get(name);
  if (!face) read.set(name, (face = new Typeface(file(FACES[name].file))));
  return face;
}

interface Row {
  line: Line;
  size: number;
  small: boolean;
}

/**
 * Sets a title into a box, as large as it goes: the words are broken where every line can fill the width,
 * and little words before them take a small line of their own.
 */
export function lettering(title: string, name: FaceName, box: Box, setting: Setting): string {
  const face = typeface(name);
  const cap = face.capHeight;
  const kicker = setting.kicker ? typeface("modern").line(setting.kicker.toUpperCase(), 0.12) : undefined;
  const kickerSize = kicker ? Math.min(box.h * 0.17, 8.5, box.w / kicker.width) : 0;
  const room = { ...box, h: box.h - kickerSize * 1.9 };
  const { caps = false, heavier = 0 }: Face = FACES[name];
  const leading = caps ? LEADING.caps : LEADING.mixed;
  const rows = best(title, name, face, room, leading, setting.uneven);
  const height = heightOf(rows, cap, leading);
  const spare = room.h - height;
  let y = box.y + { top: 0, middle: spare / 2, bottom: spare }[setting.stand];
  const left = (width: number) => box.x + (setting.align === "centre" ? (box.w - width) / 2 : 0);
  let out = "";
  if (kicker) {
    y += kickerSize * 0.74;
    out += kicker.draw(left(kicker.width * kickerSize), y, kickerSize, setting.accent);
    y += kickerSize * 0.95;
  }
  for (const [index, { line, size, small }] of rows.entries()) {
    y += size * cap;
    out += line.draw(left(line.width * size), y, size, small ? setting.accent : setting.colour, heavier);
    y += gap(rows, index, cap, leading);
  }
  return out;
}

function gap(rows: Row[], index: number, cap: number, leading: number): number {
  const next = rows[index + 1];
  const row = rows[index];
  if (!row || !next) return 0;
  const usual = Math.min(row.size, next.size) * cap * (row.small || next.small ? 0.42 : leading);
  return Math.max(usual, row.line.depth * row.size + CLEAR);
}

function heightOf(rows: Row[], cap: number, leading: number): number {
  return rows.reduce((sum, { size }, index) => sum + size * cap + gap(rows, index, cap, leading), 0);
}

/** Breaks a title into the lines that fill the box best. */
function best(
  title: string,
  name: FaceName,
  face: Typeface,
  box: Box,
  leading: number,
  uneven = 1.55,
): Row[] {
  const { caps = false, spacing = 0 }: Face = FACES[name];
  const words = (caps ? title.toUpperCase() : title).split(" ");
  const legible = LEGIBLE / face.capHeight;
  let chosen: Row[] = [];
  let score = -1;
  for (const lines of breaks(words)) {
    const rows = lines.map((text, index): Row => {
      const line = face.line(text, spacing);
      const small = index < lines.length - 1 && text.split(" ").every((word) => SMALL.test(word));
      return { line, size: box.w / line.width, small };
    });
    const big = rows.filter(({ small }) => !small);
    if (!big.length) continue;
    balance(rows, smallest(big), legible, uneven);
    const scale = Math.min(1, box.h / heightOf(rows, face.capHeight, leading));
    for (const row of rows) row.size *= scale;
    if (rows.some(({ small, size }) => small && size < legible * 0.9)) continue;
    const filled = big.reduce((sum, { line, size }) => sum + line.width * size * size, 0) / (box.w * box.h);
    const value = smallest(big) * (0.6 + filled) * (1 - lines.length * 0.015);
    if (value > score) [score, chosen] = [value, rows];
  }
  return chosen;
}

const smallest = (rows: Row[]) => Math.min(...rows.map(({ size }) => size));

/** Keeps short lines, which could be very large, in proportion to the smallest big one. */
function balance(rows: Row[], least: number, legible: number, uneven: number): void {
  for (const row of rows) {
    const most = row.small ? Math.max(least * 0.44, legible) : least * uneven;
    row.size = Math.min(row.size, most);
  }
}

/** Every way to put the words on up to five lines. */
function breaks(words: string[]): string[][] {
  const found: string[][] = [];
  const go = (from: number, lines: string[]) => {
    if (from === words.length) found.push(lines);
    else if (lines.length < MOST_LINES) {
      for (let to = from + 1; to <= words.length; to++) go(to, [...lines, words.slice(from, to).join(" ")]);
    }
  };
  go(0, []);
  return found;
}

/** A line for small signs, at size 1. */
export function plainLine(text: string): Line {
  return typeface("modern").line(text, 0.02);
}
