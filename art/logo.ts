import { brand, paint } from "./paint";
import { area, box, disc, line, type Shape } from "./Shape";

/*
 * The name in capitals 90 high, drawn with a round pen of 18 and leaning like the headings.
 * The O is a play button in the colours of the brand.
 */
const pen = 18;
const letter = (x: number, d: string) => line(d, pen).move(x, 0);

const letters = [
  letter(0, "M0 0L29 90L58 0"),
  letter(54, "M0 90L29 0L58 90"),
  letter(143, "M0 90V0L46 90V0"),
  letter(216, "M0 0H56M28 0V90"),
  letter(408, "M0 90V0H26a23.5 23.5 0 0 1 0 47H0M26 47L50 90"),
  letter(490, "M0 0V90"),
];
const button = disc(337, 45, 52);
const play = area("M323 25L358 45L323 65z", 5);

const lean = (shape: Shape) => shape.skew(10).move(pen / 2 + 16, pen / 2);

const height = 90 + pen;
const width = 490 + pen + 16;

/** The word mark around a point, as high as its letters. */
export function logo(x: number, y: number, size: number): string {
  const scale = size / height;
  const put = (shape: Shape) =>
    lean(shape)
      .scale(scale)
      .move(x - (scale * width) / 2, y - size / 2);
  return letters.map((shape) => paint(put(shape))).join("") + paint(put(button), brand) + paint(put(play));
}

/** The first letter of the name, as the icon of the page and the launcher. */
export const appIcon =
  paint(box(0, 0, 192, 192, 36), brand) + paint(line("M0 0L38 94L76 0", 28).skew(10).move(59, 49));
