import { mkdir, readFile, writeFile } from "node:fs/promises";
import { dirname, join } from "node:path";
import { common } from "./common";
import { iconFont } from "./font";
import { appIcon } from "./logo";
import { jpeg, png } from "./paint";
import type { Picture } from "./Picture";
import { theme } from "./theme";

/** Draws everything into a folder. Files that come out as they were are left alone. */
export async function draw(folder: string): Promise<void> {
  const save = async (name: string, content: Uint8Array | string) => {
    const file = join(folder, name);
    const bytes = Buffer.from(content);
    const before = await readFile(file).catch(() => null);
    if (before?.equals(bytes)) return;
    await mkdir(dirname(file), { recursive: true });
    await writeFile(file, bytes);
    console.log(`${name}: ${(bytes.length / 1024).toFixed(1)} KB`);
  };

  const manifest = async (variant: string, name: string, pictures: Picture[]) => {
    for (const { id, width, height, drawing, scale = 2 } of pictures) {
      const bytes = id.endsWith(".jpg")
        ? await jpeg(width, height, drawing)
        : await png(width, height, drawing, scale);
      await save(`asset/${variant}/${id}`, bytes);
    }
    const records = pictures.map(({ id, width, height, parts }) => ({ id, width, height, parts }));
    await save(
      `asset/${variant}/${name}.json`,
      `[\n${records.map((record) => JSON.stringify(record)).join(",\n")}\n]\n`,
    );
  };

  await save("icon.png", await png(192, 192, appIcon, 1));
  await save("font/norquill-icon.woff2", await iconFont());
  for (const variant of ["mobile", "tablet"] as const) {
    await manifest(variant, "common", common(variant));
    await manifest(variant, "theme", theme(variant));
  }
}
