import { readFile } from "node:fs/promises";
import { parse } from "opentype.js/dist/opentype.mjs";
import { expect, test } from "vitest";
import woff2 from "wawoff2";
import { Icon } from "../src/store/style/Icon";

test("the icon font has an outline for every glyph, in the order of its table", async () => {
  const file = await readFile(new URL("../www/font/norquill-icon.woff2", import.meta.url));
  const font = parse(new Uint8Array(await woff2.decompress(file)).buffer);
  const table = Object.entries(Icon).sort(([, a], [, b]) => (a < b ? -1 : 1));
  const names = table.map(([name]) => name.replace("ICON_", "").toLowerCase());
  const drawn = Array.from(names, (_, index) => font.charToGlyph(String.fromCharCode(0xf100 + index)));
  expect(drawn.filter(({ path }) => path.commands.length > 2).map(({ name }) => name)).toEqual(names);
  expect(table.map(([, glyph]) => glyph)).toEqual(
    drawn.map(({ unicode = 0 }) => String.fromCharCode(unicode)),
  );
});
