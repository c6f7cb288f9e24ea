import { readFile } from "node:fs/promises";
import { parse } from "opentype.js/dist/opentype.mjs";
import woff2 from "wawoff2";
import { area, type Shape } from "./Shape";

const load = async (file: string) => {
  const bytes = await woff2.decompress(await readFile(new URL(`../www/font/${file}`, import.meta.url)));
  return parse(new Uint8Array(bytes).buffer);
};

const face = await load("barlow-latin-600-normal.woff2");

/** Words as an outline, in the face of the headings, centred at x on a base line. */
export function words(text: string, x: number, y: number, size: number): Shape {
  const { commands } = face.getPath(text, x - face.getAdvanceWidth(text, size) / 2, y, size);
  return area(commands.map(({ type, ...points }) => type + Object.values(points).join(" ")).join(""));
}
