import { expect, test } from "vitest";
import { type FaceName, lettering } from "./lettering";

const TITLES = [
  "Lane Four",
  "The Last Stationmaster of Ferrin",
  "Professor Octopus Takes the Stairs",
  "Incomprehensibilities",
];
const BOXES = [
  { x: 7, y: 104, w: 86, h: 38 },
  { x: 6, y: 11, w: 74, h: 78 },
  { x: 200, y: 11, w: 310, h: 60 },
];
const FACES: FaceName[] = ["poster", "fashion", "deco", "brush", "thin"];

test.each(FACES)("a title in %s fills its box and stays inside it", (face) => {
  for (const box of BOXES) {
    for (const title of TITLES) {
      const drawn = lettering(title, face, box, {
        colour: "#ffffff",
        accent: "#ffffff",
        align: "left",
        stand: "middle",
      });
      const points = Array.from(
        drawn.matchAll(/(-?[\d.]+) (-?[\d.]+)/g),
        ([, x, y]) => [Number(x), Number(y)] as const,
      );
      const [xs, ys] = [points.map(([x]) => x), points.map(([, y]) => y)];
      const wide = Math.max(...xs) - Math.min(...xs);
      const tall = Math.max(...ys) - Math.min(...ys);
      expect(Math.min(...xs), title).toBeGreaterThan(box.x - 2);
      expect(Math.max(...xs), title).toBeLessThan(box.x + box.w + 2);
      // Tails may hang below the last line, by a share of its height.
      expect(Math.min(...ys), title).toBeGreaterThan(box.y - box.h * 0.1);
      expect(Math.max(...ys), title).toBeLessThan(box.y + box.h * 1.2);
      expect(Math.max(wide / box.w, tall / box.h), title).toBeGreaterThan(0.75);
    }
  }
});
