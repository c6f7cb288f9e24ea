import { readFileSync } from "node:fs";
import { inflateSync } from "node:zlib";

/*
 * Reads the outlines of a font file (WOFF around TrueType), so that a picture carries its title as plain
 * paths: a vector picture shown as an image loads no fonts of its own.
 */

/** An outline in font units, y upwards: "M", "L" and "Q" with their points, "Z". */
type Step = [command: "M" | "L" | "Q" | "Z", ...points: number[]];

interface Glyph {
  advance: number;
  lowest: number;
  highest: number;
  steps: Step[];
}

export interface Line {
  /** At size 1, baseline at 0, y downwards. */
  path(x: number, y: number, size: number): string;
  /** Advance at size 1. */
  width: number;
  /** How far commas and tails hang below the baseline, at size 1. */
  depth: number;
}

export class Typeface {
  readonly capHeight: number;
  private readonly tables = new Map<string, DataView>();
  private readonly unitsPerEm: number;
  private readonly longOffsets: boolean;
  private readonly metrics: number;
  private readonly characters = new Map<number, number>();
  private readonly glyphs = new Map<number, Glyph>();
  private readonly kerning: ((left: number, right: number) => number)[];

  constructor(file: string | URL) {
    const woff = readFileSync(file);
    for (let at = 44, left = woff.readUInt16BE(12); left; left--, at += 20) {
      const [offset = 0, packed = 0, size = 0] = [4, 8, 12].map((field) => woff.readUInt32BE(at + field));
      const raw = woff.subarray(offset, offset + packed);
      const table = packed < size ? inflateSync(raw) : Buffer.from(raw);
      this.tables.set(
        woff.toString("latin1", at, at + 4),
        new DataView(table.buffer, table.byteOffset, size),
      );
    }
    const head = this.table("head");
    this.unitsPerEm = head.getUint16(18);
    this.longOffsets = head.getInt16(50) === 1;
    this.metrics = this.table("hhea").getUint16(34);
    this.readCharacters();
    this.kerning = readKerning(this.tables.get("GPOS"));
    this.capHeight = this.glyph(this.glyphOf("H")).highest / this.unitsPerEm;
  }

  /** `spacing` is added between letters, in ems. */
  line(text: string, spacing = 0): Line {
    const scale = 1 / this.unitsPerEm;
    const placed: { at: number; steps: Step[] }[] = [];
    let at = 0;
    let depth = 0;
    let before: number | undefined;
    for (const character of text) {
      const id = this.glyphOf(character);
      const { advance, lowest, steps } = this.glyph(id);
      if (before !== undefined) at += this.kern(before, id) * scale + spacing;
      placed.push({ at, steps });
      depth = Math.max(depth, -lowest);
      at += advance * scale;
      before = id;
    }
    return {
      width: at,
      depth: depth * scale,
      path: (x, y, size) =>
        placed.map(({ at, steps }) => write(steps, x + at * size, y, size * scale)).join(""),
    };
  }

  private kern(left: number, right: number): number {
    for (const pair of this.kerning) {
      const amount = pair(left, right);
      if (amount) return amount;
    }
    return 0;
  }

  private glyphOf(character: string): number {
    return this.characters.get(character.codePointAt(0) ?? 0) ?? 0;
  }

  private table(name: string): DataView {
    const table = this.tables.get(name);
    if (!table) throw new Error(`The font has no table "${name}".`);
    return table;
  }

  private readCharacters(): void {
    const cmap = this.table("cmap");
    for (let index = 0; index < cmap.getUint16(2); index++) {
      const at = cmap.getUint32(8 + index * 8);
      if (cmap.getUint16(at) !== 4) continue;
      const segments = cmap.getUint16(at + 6) / 2;
      const ends = at + 14;
      const starts = ends + segments * 2 + 2;
      for (let segment = 0; segment < segments; segment++) {
        const first = cmap.getUint16(starts + segment * 2);
        const delta = cmap.getUint16(starts + (segments + segment) * 2);
        const ranges = starts + (2 * segments + segment) * 2;
        const range = cmap.getUint16(ranges);
        for (let code = first; code <= cmap.getUint16(ends + segment * 2) && code < 0xffff; code++) {
          const listed = range && cmap.getUint16(ranges + range + (code - first) * 2);
          const glyph = range ? listed && (listed + delta) & 0xffff : (code + delta) & 0xffff;
          if (glyph) this.characters.set(code, glyph);
        }
      }
    }
  }

  private glyph(id: number): Glyph {
    let glyph = this.glyphs.get(id);
    if (!glyph) {
      const advance = this.table("hmtx").getUint16(Math.min(id, this.metrics - 1) * 4);
      const steps = this.outline(id);
      const heights = steps.flatMap((step) => step.slice(1).filter((_, index) => index % 2) as number[]);
      glyph = { advance, lowest: Math.min(0, ...heights), highest: Math.max(0, ...heights), steps };
      this.glyphs.set(id, glyph);
    }
    return glyph;
  }

  private outline(id: number): Step[] {
    const loca = this.table("loca");
    const [start, end] = this.longOffsets
      ? [loca.getUint32(id * 4), loca.getUint32(id * 4 + 4)]
      : [loca.getUint16(id * 2) * 2, loca.getUint16(id * 2 + 2) * 2];
    if (start === end) return [];
    const contours = this.table("glyf").getInt16(start);
    return contours < 0 ? this.composite(start + 10) : this.simple(start + 10, contours);
  }

  private composite(start: number): Step[] {
    const glyf = this.table("glyf");
    const steps: Step[] = [];
    for (let at = start, more = true; more;) {
      const flags = glyf.getUint16(at);
      const part = this.outline(glyf.getUint16(at + 2));
      const words = flags & 1;
      const [dx, dy] = words
        ? [glyf.getInt16(at + 4), glyf.getInt16(at + 6)]
        : [glyf.getInt8(at + 4), glyf.getInt8(at + 5)];
      at += words ? 8 : 6;
      const fraction = () => glyf.getInt16((at += 2) - 2) / 0x4000;
      let [a, b, c, d] = [1, 0, 0, 1];
      if (flags & 0x08) a = d = fraction();
      else if (flags & 0x40) [a, d] = [fraction(), fraction()];
      else if (flags & 0x80) [a, b, c, d] = [fraction(), fraction(), fraction(), fraction()];
      for (const [command, ...points] of part) {
        const moved: number[] = [];
        for (let index = 0; index < points.length; index += 2) {
          const [x = 0, y = 0] = points.slice(index);
          moved.push(a * x + c * y + dx, b * x + d * y + dy);
        }
        steps.push([command, ...moved]);
      }
      more = (flags & 0x20) !== 0;
    }
    return steps;
  }

  private simple(start: number, contours: number): Step[] {
    const glyf = this.table("glyf");
    const ends = Array.from({ length: contours }, (_, index) => glyf.getUint16(start + index * 2));
    const count = (ends.at(-1) ?? -1) + 1;
    let at = start + contours * 2;
    at += 2 + glyf.getUint16(at);
    const flags: number[] = [];
    while (flags.length < count) {
      const flag = glyf.getUint8(at++);
      for (let times = flag & 8 ? glyf.getUint8(at++) : 0; times >= 0; times--) flags.push(flag);
    }
    const read = (short: number, same: number) => {
      let value = 0;
      return flags.map((flag) => {
        if (flag & short) value += glyf.getUint8(at++) * (flag & same ? 1 : -1);
        else if (!(flag & same)) value += glyf.getInt16((at += 2) - 2);
        return value;
      });
    };
    const xs = read(2, 16);
    const ys = read(4, 32);
    const points = flags.map((flag, index) => ({
      x: xs[index] ?? 0,
      y: ys[index] ?? 0,
      on: (flag & 1) === 1,
    }));
    return ends.flatMap((end, index) => contour(points.slice((ends[index - 1] ?? -1) + 1, end + 1)));
  }
}

interface Point {
  x: number;
  y: number;
  on: boolean;
}

/** Between two control points in a row stands a point of the curve that the file leaves out. */
function contour(points: Point[]): Step[] {
  const full = points.flatMap((point, index): Point[] => {
    const before = points.at(index - 1);
    return before && !before.on && !point.on
      ? [{ x: (before.x + point.x) / 2, y: (before.y + point.y) / 2, on: true }, point]
      : [point];
  });
  const first = full.findIndex(({ on }) => on);
  const start = full[first];
  if (!start) return [];
  const rest = [...full.slice(first + 1), ...full.slice(0, first), start];
  const steps: Step[] = [["M", start.x, start.y]];
  let control: Point | undefined;
  for (const point of rest) {
    if (!point.on) control = point;
    else {
      steps.push(control ? ["Q", control.x, control.y, point.x, point.y] : ["L", point.x, point.y]);
      control = undefined;
    }
  }
  return [...steps, ["Z"]];
}

function write(steps: Step[], x: number, y: number, scale: number): string {
  return steps
    .map(([command, ...points]) => {
      const placed = points.map((value, index) => round(index % 2 ? y - value * scale : x + value * scale));
      return command + placed.join(" ");
    })
    .join("");
}

function round(value: number): number {
  return Math.round(value * 10) / 10;
}

type Pair = (left: number, right: number) => number;

/** The pair adjustments of the feature "kern". */
function readKerning(gpos: DataView | undefined): Pair[] {
  if (!gpos) return [];
  const word = (at: number) => gpos.getUint16(at);
  const words = (at: number, count: number) =>
    Array.from({ length: count }, (_, index) => word(at + index * 2));
  const features = word(6);
  const lookups = word(8);
  const wanted = new Set<number>();
  for (let index = 0; index < word(features); index++) {
    const record = features + 2 + index * 6;
    if (String.fromCharCode(...[0, 1, 2, 3].map((at) => gpos.getUint8(record + at))) !== "kern") continue;
    const feature = features + word(record + 4);
    for (const lookup of words(feature + 4, word(feature + 2))) wanted.add(lookup);
  }
  return [...wanted].flatMap((index) => {
    const lookup = lookups + word(lookups + 2 + index * 2);
    return words(lookup + 6, word(lookup + 4)).flatMap((offset): Pair[] => {
      let at = lookup + offset;
      let type = word(lookup);
      if (type === 9) {
        type = word(at + 2);
        at += gpos.getUint32(at + 4);
      }
      return type === 2 ? [pairs(gpos, at)] : [];
    });
  });
}

function pairs(gpos: DataView, at: number): Pair {
  const word = (offset: number) => gpos.getUint16(at + offset);
  const covered = coverage(gpos, at + word(2));
  const sizes = [word(4), word(6)].map((format) => bits(format) * 2);
  const [size1 = 0, size2 = 0] = sizes;
  // The advance is the third field of the first value; the fields before it may be left out.
  const advance = word(4) & 4 ? bits(word(4) & 3) * 2 : undefined;
  if (advance === undefined) return () => 0;
  if (word(0) === 1) {
    return (left, right) => {
      const set = covered.get(left);
      if (set === undefined) return 0;
      const start = at + word(10 + set * 2);
      for (let index = 0; index < gpos.getUint16(start); index++) {
        const record = start + 2 + index * (2 + size1 + size2);
        if (gpos.getUint16(record) === right) return gpos.getInt16(record + 2 + advance);
      }
      return 0;
    };
  }
  const first = classes(gpos, at + word(8));
  const second = classes(gpos, at + word(10));
  const columns = word(14);
  return (left, right) => {
    if (!covered.has(left)) return 0;
    const cell = (first.get(left) ?? 0) * columns + (second.get(right) ?? 0);
    return gpos.getInt16(at + 16 + cell * (size1 + size2) + advance);
  };
}

function coverage(gpos: DataView, at: number): Map<number, number> {
  const glyphs = new Map<number, number>();
  for (let index = 0; index < gpos.getUint16(at + 2); index++) {
    if (gpos.getUint16(at) === 1) glyphs.set(gpos.getUint16(at + 4 + index * 2), index);
    else {
      const range = at + 4 + index * 6;
      const start = gpos.getUint16(range);
      for (let glyph = start; glyph <= gpos.getUint16(range + 2); glyph++) {
        glyphs.set(glyph, gpos.getUint16(range + 4) + glyph - start);
      }
    }
  }
  return glyphs;
}

function classes(gpos: DataView, at: number): Map<number, number> {
  const found = new Map<number, number>();
  if (gpos.getUint16(at) === 1) {
    const start = gpos.getUint16(at + 2);
    for (let index = 0; index < gpos.getUint16(at + 4); index++) {
      found.set(start + index, gpos.getUint16(at + 6 + index * 2));
    }
  } else {
    for (let index = 0; index < gpos.getUint16(at + 2); index++) {
      const range = at + 4 + index * 6;
      for (let glyph = gpos.getUint16(range); glyph <= gpos.getUint16(range + 2); glyph++) {
        found.set(glyph, gpos.getUint16(range + 4));
      }
    }
  }
  return found;
}

function bits(value: number): number {
  return value ? (value & 1) + bits(value >> 1) : 0;
}
