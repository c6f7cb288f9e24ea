/*
 * Draws titles with lettering, turns the markup into pixels with sharp and measures where the ink
 * lies. Every face is tried with each box and title, among them a single long word and boxes both
 * upright and flat. The title is passed to expect as the message, so a failure names it.
 */
import sharp from "sharp";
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

test.each(FACES)("a title in %s fills its box and stays inside it", async (face) => {
  for (const box of BOXES) {
    for (const title of TITLES) {
      const drawn = lettering(title, face, box, {
        colour: "#ffffff",
        accent: "#ffffff",
        align: "left",
        stand: "middle",
      });
      const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="520" height="160">${drawn}</svg>`;
      const { info } = await sharp(Buffer.from(svg)).trim().toBuffer({ resolveWithObject: true });
      // Sharp gives trim offsets as negative numbers, hence the minus signs.
      const [left, top] = [-(info.trimOffsetLeft ?? 0), -(info.trimOffsetTop ?? 0)];
      expect(left, title).toBeGreaterThan(box.x - 3);
      expect(left + info.width, title).toBeLessThan(box.x + box.w + 3);
      // Tails may hang below the last line, by a share of its height.
      expect(top, title).toBeGreaterThan(box.y - box.h * 0.1);
      expect(top + info.height, title).toBeLessThan(box.y + box.h * 1.2);
      // One direction is enough, since a title seldom has its box's proportions.
      expect(Math.max(info.width / box.w, info.height / box.h), title).toBeGreaterThan(0.75);
    }
  }
});
