import { mkdir, readFile, writeFile } from "node:fs/promises";
import { dirname, join } from "node:path";
import { iconFont } from "./font";

/** Draws everything into a folder. Files that come out as they were are left alone. */
export async function draw(folder: string): Promise<void> {
  const save = async (name: string, bytes: Uint8Array) => {
    const file = join(folder, name);
    const before = await readFile(file).catch(() => null);
    if (before?.equals(bytes)) return;
    await mkdir(dirname(file), { recursive: true });
    await writeFile(file, bytes);
    console.log(`${name}: ${(bytes.length / 1024).toFixed(1)} KB`);
  };
  await save("font/norquill-icon.woff2", await iconFont());
}
