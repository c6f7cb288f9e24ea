import { Font, Glyph, Path } from "opentype.js/dist/opentype.mjs";
import woff2 from "wawoff2";
import { Icon, type IconName } from "../src/store/style/Icon";
import { icons } from "./icons";
import type { Shape } from "./Shape";

const unitsPerEm = 1200;
const scale = unitsPerEm / 24;

// Browsers round ascent and descent to whole pixels. With these, and the page's line height of 90 % for icons,
// an icon of any usual size stands within half a pixel of the middle of its box; beside text it stands level.
const top = 0.785 * unitsPerEm;
const ascender = 0.86 * unitsPerEm;
const descender = -0.15 * unitsPerEm;

function outline(shape: Shape): Path {
  const path = new Path();
  for (const [name, ...points] of shape.commands) {
    const p = points.map((value, index) => Math.round(index % 2 ? top - scale * value : scale * value));
    const [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0] = p;
    if (name === "M") path.moveTo(a, b);
    else if (name === "L") path.lineTo(a, b);
    else if (name === "C") path.curveTo(a, b, c, d, e, f);
    else path.close();
  }
  return path;
}

export async function iconFont(): Promise<Uint8Array> {
  const glyphs = (Object.keys(icons) as IconName[]).map(
    (name) =>
      new Glyph({
        name: name.replace("ICON_", "").toLowerCase(),
        unicode: Icon[name].charCodeAt(0),
        advanceWidth: unitsPerEm,
        path: outline(icons[name]),
      }),
  );
  const font = new Font({
    familyName: "norquill-icon",
    styleName: "Regular",
    unitsPerEm,
    ascender,
    descender,
    createdTimestamp: 1,
    glyphs: [new Glyph({ name: ".notdef", advanceWidth: unitsPerEm, path: new Path() }), ...glyphs],
  });
  return woff2.compress(undated(font.toArrayBuffer()));
}

/** Blanks the time of writing, so that an unchanged font keeps its bytes. */
function undated(font: ArrayBuffer): Uint8Array {
  const bytes = Buffer.from(font);
  const head = bytes.readUInt32BE(bytes.indexOf("head") + 8);
  return bytes.fill(0, head + 28, head + 36);
}
