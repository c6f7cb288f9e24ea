import { icons } from "./icons";
import { paint, white } from "./paint";
import { area, line, type Shape } from "./Shape";

/** Marks of the pictures that the icon font does without, on its grid. */
export const download = line("M12 3.5v11M7 9.5l5 5 5-5M4.5 19.5h15", 2.25);
export const forward = line("M4.5 12h15M13 5.5l6.5 6.5-6.5 6.5", 2.25);
export const play = icons.ICON_PLAY;
export const resume = line("M6 6v12", 3).add(area("M11 6.2l8.5 5.8-8.5 5.8z", 1.25));

/** A shape of the icon grid at a size, around a point. */
export const fit = (shape: Shape, size: number, x: number, y: number): Shape =>
  shape.scale(size / 24).move(x - size / 2, y - size / 2);

export const mark = (shape: Shape, size: number, x: number, y: number, fill = white, opacity = 1): string =>
  paint(fit(shape, size, x, y), fill, opacity);
