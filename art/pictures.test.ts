import { readFile } from "node:fs/promises";
import sharp from "sharp";
import { expect, test } from "vitest";
import type { Part, Picture } from "./Picture";

const overlap = (a: Required<Part>, b: Required<Part>) =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

test.each(["mobile/common", "mobile/theme", "tablet/common", "tablet/theme"])(
  "the pictures of %s are as their manifest says",
  async (name) => {
    const manifest = new URL(`../www/asset/${name}.json`, import.meta.url);
    const pictures = JSON.parse(await readFile(manifest, "utf8")) as Picture[];
    const faults: string[] = [];
    for (const { id, width, height, parts = [] } of pictures) {
      const file = await sharp(await readFile(new URL(id, manifest))).metadata();
      const scale = file.width / width;
      if (!Number.isInteger(scale) || file.height !== height * scale) faults.push(`${id} has another shape`);

      // A part without a size is a strip that fills the picture.
      const placed = parts.map((part) => ({ x: 0, y: 0, width, height, frames: 1, ...part }));
      for (const part of placed) {
        if (part.x < 0 || part.y < 0 || part.x + part.width > width || part.y + part.height > height)
          faults.push(`${part.id} leaves ${id}`);
        if (part.width % part.frames) faults.push(`${part.id} has frames that are no whole pixels wide`);
        for (const other of placed)
          if (other !== part && overlap(part, other)) faults.push(`${part.id} covers ${other.id}`);
      }
    }
    expect(faults).toEqual([]);
  },
);
