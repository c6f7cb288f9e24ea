import type { ImageClass } from "../contract";
import { compose, type Sheet } from "./compose";
import { ratingSign } from "./ratingSign";

/** Width and height of a shape when a request leaves them open. */
const SIZES: Record<ImageClass, readonly [number, number]> = {
  Poster: [400, 600],
  Tile: [640, 360],
  Block: [640, 480],
  Wallpaper: [1280, 720],
  Hero7x1: [1400, 200],
  Hero4x3: [960, 720],
  Hero3x1: [1440, 480],
  Logo: [400, 200],
  LogoWhite: [400, 200],
  LogoBlack: [400, 200],
  Icon: [64, 21],
  IconWhite: [64, 21],
  IconBlack: [64, 21],
};

const MOST = 4000;

const drawn = new Map<string, string>();

/** Draws a picture once and keeps the latest ones. */
export function picture(id: string, sheet: Sheet, kind: ImageClass, width?: number, height?: number): string {
  const [w, h] = sizeOf(kind, width, height);
  const key = `${id} ${kind} ${w} ${h}`;
  let svg = drawn.get(key);
  if (svg === undefined) {
    svg = compose(sheet, kind, w, h);
    drawn.set(key, svg);
    if (drawn.size > 600) drawn.delete(drawn.keys().next().value ?? "");
  }
  return svg;
}

export function sign(code: string, kind: ImageClass, width?: number, height?: number): string {
  return ratingSign(code, kind, ...sizeOf(kind, width, height));
}

export function isImageClass(name: string): name is ImageClass {
  return Object.hasOwn(SIZES, name);
}

function sizeOf(kind: ImageClass, width = 0, height = 0): [number, number] {
  const [w, h] = SIZES[kind];
  const wide = width || (height ? (height * w) / h : w);
  const tall = height || (width ? (width * h) / w : h);
  return [Math.min(MOST, Math.round(wide)), Math.min(MOST, Math.round(tall))];
}
