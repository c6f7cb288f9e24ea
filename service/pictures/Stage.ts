import { mix, type Palette } from "./palettes";

/** Colours by their place from 0 to 1; a pair adds how opaque the colour is. */
export type Stops = Record<number, string | readonly [colour: string, opacity: number]>;

/** The sheet that a picture is drawn on. Its shorter side measures 100, whatever its shape. */
export class Stage {
  /** Where the figure stands, and how tall it is. */
  readonly x: number;
  readonly ground: number;
  readonly size: number;
  /** A random number for choices that are made once in a picture. */
  readonly choice: number;
  private readonly defs: string[] = [];

  constructor(
    readonly w: number,
    readonly h: number,
    readonly c: Palette,
    place: { x: number; ground: number; size: number },
    /** Random numbers that are always the same for the same title. */
    readonly random: () => number,
  ) {
    ({ x: this.x, ground: this.ground, size: this.size } = place);
    this.choice = random();
  }

  get definitions(): string {
    return this.defs.length ? `<defs>${this.defs.join("")}</defs>` : "";
  }

  between(from: number, to: number): number {
    return from + (to - from) * this.random();
  }

  times(count: number, draw: (index: number) => string): string {
    return Array.from({ length: Math.max(0, Math.round(count)) }, (_, index) => draw(index)).join("");
  }

  /** A fill that runs from the top to the bottom, or from the left to the right. */
  fade(stops: Stops, sideways = false): string {
    const direction = sideways ? "" : ' x2="0" y2="1"';
    return this.define(`linearGradient`, direction, stops);
  }

  glow(colour: string, strength = 0.9): string {
    return this.define("radialGradient", "", {
      0: [colour, strength],
      0.35: [colour, strength * 0.45],
      1: [colour, 0],
    });
  }

  /** The colour of something far away: between the palette's tones, 0 near and 1 far. */
  haze(distance: number): string {
    const { ink, deep, mid, soft } = this.c;
    const tones = [ink, deep, mid, soft];
    const at = Math.min(distance, 0.999) * 3;
    return mix(tones[Math.floor(at)] ?? ink, tones[Math.floor(at) + 1] ?? soft, at % 1);
  }

  fill(colour: string): string {
    return rect(0, 0, this.w, this.h, colour);
  }

  /** A fill that repeats a small drawing: much quicker to paint than the same shapes laid out one by one. */
  repeat(width: number, height: number, drawing: string): string {
    const id = `d${this.defs.length}`;
    const size = `width="${n(width)}" height="${n(height)}"`;
    this.defs.push(`<pattern id="${id}" ${size} patternUnits="userSpaceOnUse">${drawing}</pattern>`);
    return `url(#${id})`;
  }

  private define(element: string, attributes: string, stops: Stops): string {
    const id = `d${this.defs.length}`;
    const body = Object.entries(stops)
      .sort(([a], [b]) => Number(a) - Number(b))
      .map(([at, stop]) => {
        const [colour, opacity] = typeof stop === "string" ? [stop, 1] : stop;
        return `<stop offset="${at}" stop-color="${colour}"${opacity < 1 ? ` stop-opacity="${n(opacity)}"` : ""}/>`;
      });
    this.defs.push(`<${element} id="${id}"${attributes}>${body.join("")}</${element}>`);
    return `url(#${id})`;
  }
}

export function n(value: number): string {
  return String(Math.round(value * 100) / 100);
}

export function rect(
  x: number,
  y: number,
  w: number,
  h: number,
  fill: string,
  round = 0,
  opacity = 1,
): string {
  return `<rect x="${n(x)}" y="${n(y)}" width="${n(w)}" height="${n(h)}"${round ? ` rx="${n(round)}"` : ""} fill="${fill}"${faint(opacity)}/>`;
}

export function disc(x: number, y: number, r: number, fill: string, opacity = 1): string {
  return `<circle cx="${n(x)}" cy="${n(y)}" r="${n(r)}" fill="${fill}"${faint(opacity)}/>`;
}

export function ring(x: number, y: number, r: number, colour: string, width: number, opacity = 1): string {
  return `<circle cx="${n(x)}" cy="${n(y)}" r="${n(r)}" fill="none" stroke="${colour}" stroke-width="${n(width)}"${faint(opacity)}/>`;
}

export function shape(path: string, fill: string, opacity = 1): string {
  return `<path d="${path}" fill="${fill}"${faint(opacity)}/>`;
}

export function line(path: string, colour: string, width: number, opacity = 1): string {
  return `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${n(width)}" stroke-linecap="round" stroke-linejoin="round"${faint(opacity)}/>`;
}

export function polygon(points: readonly (readonly [number, number])[]): string {
  return `M${points.map(([x, y]) => `${n(x)} ${n(y)}`).join("L")}Z`;
}

/** A smooth line through the points, closed along the bottom when asked. */
export function curve(points: readonly (readonly [number, number])[], bottom?: number): string {
  const at = (index: number) => points[Math.max(0, Math.min(points.length - 1, index))] ?? [0, 0];
  const [x0, y0] = at(0);
  let path = `M${n(x0)} ${n(y0)}`;
  for (let index = 0; index < points.length - 1; index++) {
    const [before, from, to, after] = [at(index - 1), at(index), at(index + 1), at(index + 2)];
    const a = [from[0] + (to[0] - before[0]) / 6, from[1] + (to[1] - before[1]) / 6] as const;
    const b = [to[0] - (after[0] - from[0]) / 6, to[1] - (after[1] - from[1]) / 6] as const;
    path += `C${[...a, ...b, ...to].map(n).join(" ")}`;
  }
  if (bottom === undefined) return path;
  return `${path}L${n(at(points.length - 1)[0])} ${n(bottom)}L${n(x0)} ${n(bottom)}Z`;
}

function faint(opacity: number): string {
  return opacity < 1 ? ` opacity="${n(opacity)}"` : "";
}
