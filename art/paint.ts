import sharp from "sharp";
import type { Shape } from "./Shape";

export const white = "#fff";
export const blue = "#1174bb";
export const night = "#00212f";
export const deep = "#003d58";
export const pale = "#c7cfd1";
export const leaf = "#82a608";
export const grey = "#4d4d4d";
export const rose = "#cc1243";

/** The theme's primary gradient. In large pictures its middle, `rose`, takes a tenth of the bytes. */
export const brand = "url(#brand)";

const gradients =
  '<linearGradient id="brand" x2="1" y2="1"><stop stop-color="#d81262"/><stop offset="1" stop-color="#c0141d"/></linearGradient>';

export const paint = (shape: Shape, fill = white, opacity = 1): string =>
  `<path d="${shape.data}" fill="${fill}"${opacity < 1 ? ` fill-opacity="${opacity}"` : ""}/>`;

export const place = (x: number, y: number, width: number, height: number, drawing: string): string =>
  `<svg x="${x}" y="${y}" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${drawing}</svg>`;

const svg = (width: number, height: number, drawing: string) =>
  Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"><defs>${gradients}</defs>${drawing}</svg>`,
  );

/** One pixel of an SVG at 72 dots to the inch. */
const density = 72;

export const png = (width: number, height: number, drawing: string, scale: number): Promise<Buffer> =>
  sharp(svg(width, height, drawing), { density: density * scale })
    .png({ palette: true, quality: 98, dither: 0, effort: 10, compressionLevel: 9 })
    .toBuffer();

/** Draws a JPEG of high quality: in a coarser one, dark gradients show bands of other colours. */
export const jpeg = (width: number, height: number, drawing: string): Promise<Buffer> =>
  sharp(svg(width, height, drawing), { density })
    .jpeg({ quality: 92, chromaSubsampling: "4:4:4", mozjpeg: true })
    .toBuffer();
