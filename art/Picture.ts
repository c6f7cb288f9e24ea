import { place } from "./paint";

export interface Part {
  id: string;
  x?: number;
  y?: number;
  width?: number;
  height?: number;
  frames?: number;
}

/** A packaged picture, in the pixels that its manifest names. */
export interface Picture {
  id: string;
  width: number;
  height: number;
  drawing: string;
  parts?: Part[];
  /** Pixels of the file for each pixel of the manifest. 2 by default: with 1, a picture is blurred on a phone. */
  scale?: number;
}

export interface Sprite {
  id: string;
  width: number;
  height: number;
  drawing: string;
}

/** Sprites side by side from a point on, or one below the other. */
export interface Run {
  x: number;
  y: number;
  down?: boolean;
  gap?: number;
  sprites: Sprite[];
}

export function sheet(id: string, width: number, height: number, runs: Run[]): Picture {
  const parts: Required<Omit<Part, "frames">>[] = [];
  let drawing = "";
  for (const { x, y, down = false, gap = 0, sprites } of runs) {
    let offset = 0;
    for (const sprite of sprites) {
      const at = { x: x + (down ? 0 : offset), y: y + (down ? offset : 0) };
      parts.push({ id: sprite.id, ...at, width: sprite.width, height: sprite.height });
      drawing += place(at.x, at.y, sprite.width, sprite.height, sprite.drawing);
      offset += (down ? sprite.height : sprite.width) + gap;
    }
  }
  return { id, width, height, drawing, parts };
}

/** An animation: frames side by side. */
export function strip(id: string, size: number, frames: number, frame: (turn: number) => string): Picture {
  const drawing = Array.from({ length: frames }, (_, index) =>
    place(index * size, 0, size, size, frame(index / frames)),
  ).join("");
  return { id, width: size * frames, height: size, drawing, parts: [{ id: "spin", frames }] };
}
