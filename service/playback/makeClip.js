// Makes clip.webm, which plays for every demo film: `node service/playback/makeClip.js`.
// Wants chromium and ffmpeg; only needed when the clip is to change.
import { execFileSync } from "node:child_process";
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { fileURLToPath } from "node:url";
import { chromium } from "playwright-core";
import { runnerImport } from "vite";

const at = (/** @type {string} */ path) => fileURLToPath(new URL(path, import.meta.url));
const [width, height, seconds, fade, rate] = [640, 360, 4, 1, 24];
const reel = ["1001", "1043", "1039", "1020", "1007", "1055", "1030", "1013"];

/** @type {{ module: typeof import("../pictures/compose") }} */
const { module: pictures } = await runnerImport(at("../pictures/compose.ts"));
/** @type {{ module: typeof import("../catalogue/films") }} */
const { module: catalogue } = await runnerImport(at("../catalogue/films/index.ts"));

const folder = mkdtempSync(join(tmpdir(), "clip-"));
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? "/usr/bin/chromium" });
const page = await browser.newPage({ viewport: { width: width * 2, height: height * 2 } });
const files = [];
for (const film of catalogue.films.filter(({ id }) => reel.includes(id))) {
  const svg = pictures.compose({ art: film.art, seed: film.id }, "Wallpaper", width * 2, height * 2);
  await page.setContent(`<body style="margin:0">${svg}`);
  const path = join(folder, `${film.id}.png`);
  await page.screenshot({ path });
  files.push(path);
}
await browser.close();

// Each picture comes slowly nearer and melts into the next one.
const frames = seconds * rate;
const moving = files.map(
  (_, index) =>
    `[${index}]zoompan=z='1+0.12*on/${frames}':x='iw*0.64*(1-1/zoom)':y='ih*0.6*(1-1/zoom)':d=${frames}:s=${width}x${height}:fps=${rate}[v${index}]`,
);
const melting = files.slice(1).map((_, index) => {
  const before = index ? `m${index}` : "v0";
  return `[${before}][v${index + 1}]xfade=duration=${fade}:offset=${(index + 1) * (seconds - fade)}[m${index + 1}]`;
});
const length = files.length * (seconds - fade) + fade;
const chord = [220, 277.18, 329.63].map((pitch) => `sin(2*PI*${pitch}*t)`).join("+");
const options = (/** @type {string} */ text) => text.split(" ");
execFileSync("ffmpeg", [
  ...options("-y -loglevel error"),
  ...files.flatMap((file) => ["-i", file]),
  ...["-f", "lavfi", "-i", `aevalsrc='0.03*(${chord})*(0.6+0.4*sin(t))':d=${length}`],
  ...["-filter_complex", [...moving, ...melting].join(";")],
  ...options(`-map [m${files.length - 1}] -map ${files.length}:a`),
  ...options(`-c:v libvpx-vp9 -pix_fmt yuv420p -crf 48 -b:v 0 -g ${rate * 2} -row-mt 1`),
  ...options("-c:a libopus -b:a 24k"),
  at("clip.webm"),
]);
rmSync(folder, { recursive: true });
