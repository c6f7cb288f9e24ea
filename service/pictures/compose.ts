import type { ImageClass } from "../contract";
import * as creatures from "./creatures";
import * as graphics from "./graphics";
import * as growth from "./growth";
import * as interiors from "./interiors";
import * as landscapes from "./landscapes";
import { type Box, type FaceName, lettering, type Setting } from "./lettering";
import { darkness, mix, type Palette, type PaletteName, palettes } from "./palettes";
import * as people from "./people";
import * as prints from "./prints";
import { randomFrom } from "./randomFrom";
import { n, rect, Stage } from "./Stage";
import * as things from "./things";

const figures = { ...things, ...creatures, ...people, ...growth };
const { stars: _stars, ...outdoors } = landscapes;
const scenes = { ...outdoors, ...interiors, ...graphics, ...prints };

export type FigureName = keyof typeof figures;
export type SceneName = keyof typeof scenes;

/** What an art director says about a title in a line. */
export interface Art {
  scene: SceneName;
  figure: FigureName;
  palette: PaletteName;
  type: FaceName;
  /** 1 as usual. */
  scale?: number;
  /** Up from the ground, as a share of the figure's height. */
  lift?: number;
}

export interface Sheet {
  art: Art;
  /** Nothing is lettered without one. */
  title?: string;
  kicker?: string;
  /** The app writes no title over its heroes, so they carry it themselves. */
  speaks?: boolean;
  /** Gives each picture its own clouds and waves. */
  seed: string;
}

interface Layout {
  x: number;
  ground: number;
  size: number;
}

/** Shapes that the app writes over, in white. */
const WRITTEN_OVER: readonly ImageClass[] = ["Wallpaper", "Hero4x3", "Hero3x1"];

/** Draws a title for a box of this size. The composition is made for the box, not cut to it. */
export function compose(
  { art, title, kicker, speaks = false, seed }: Sheet,
  kind: ImageClass,
  width: number,
  height: number,
): string {
  const unit = 100 / Math.min(width, height);
  const [w, h] = [width * unit, height * unit];
  const sheet = (body: string) =>
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${n(w)} ${n(h)}">${body}</svg>`;
  if (kind.startsWith("Logo")) return sheet(logo(title ?? "", art, kind, w, h));
  const lettered = title !== undefined && (!WRITTEN_OVER.includes(kind) || (speaks && kind !== "Wallpaper"));
  const upright = w / h < 1.45;
  const random = randomFrom(seed);
  const turned = random() < 0.36;
  const layout = lettered ? arrange(w, h, upright, turned) : aside(w, h);
  const c = palettes[art.palette];
  const stage = new Stage(w, h, c, layout.x, layout.ground, layout.size, random);
  const scene = scenes[art.scene](stage);
  const figure = figures[art.figure](
    scene.dark
      ? { main: c.light, side: c.soft, mark: c.deep, spark: c.spark }
      : { main: c.ink, side: mix(c.ink, c.deep, 0.65), mark: c.light, spark: c.spark },
  );
  const scale = n((layout.size / 100) * (art.scale ?? 1));
  const place = `translate(${n(layout.x)} ${n(layout.ground - (art.lift ?? 0) * layout.size)})scale(${scale})translate(-50 -99)`;
  const letters = lettered
    ? words(stage, title, art.type, {
        kicker,
        upright,
        turned,
        flat: scene.flat ?? false,
        reach: scene.reach ?? 0.52,
      })
    : shade(stage);
  const actor = `<g transform="${place}">${scene.treat?.(figure) ?? figure}</g>`;
  return sheet(stage.definitions + scene.back + actor + (scene.front ?? "") + letters);
}

/** The letters alone, on nothing. */
function logo(title: string, { type, palette }: Art, kind: ImageClass, w: number, h: number): string {
  const { light, ink, spark } = palettes[palette];
  const colour = kind === "LogoBlack" ? ink : light;
  const box = { x: w * 0.03, y: h * 0.06, w: w * 0.94, h: h * 0.8 };
  return lettering(title, type, box, { colour, accent: spark, align: "left", stand: "middle" });
}

function arrange(w: number, h: number, upright: boolean, turned: boolean): Layout {
  if (upright) {
    const ground = h * 0.66;
    return { x: w / 2, ground, size: Math.min(ground * 0.72, w * 0.72) };
  }
  // A banner is cut at both ends, so everything stands near its middle.
  const aside = w > h * 4 ? 0.12 : 0.255;
  return { x: w * (turned ? 0.5 - aside : 0.5 + aside), ground: 88, size: 72 };
}

/** Clear of the words that the app writes: at the left of a banner, on the lower half of any other shape. */
function aside(w: number, h: number): Layout {
  return w > h * 2
    ? { x: w * 0.79, ground: 88, size: 76 }
    : { x: w * (w > h * 1.5 ? 0.5 : 0.6), ground: 64, size: 60 };
}

/** The ground for the app's words: night falls over that part of the picture, and its colours stay its own. */
function shade(stage: Stage): string {
  const { w, h, c } = stage;
  const dark = mix(c.deep, c.mid, 0.15);
  const none = [dark, 0] as const;
  const veil =
    w > h * 2
      ? rect(0, 0, w * 0.8, h, stage.fade({ 0: dark, 0.76: dark, 1: none }, true))
      : rect(0, h * 0.34, w, h * 0.66, stage.fade({ 0: none, 0.26: dark, 1: c.deep }));
  return `<g style="mix-blend-mode:multiply">${veil}</g>`;
}

interface Manner {
  kicker: string | undefined;
  upright: boolean;
  turned: boolean;
  flat: boolean;
  reach: number;
}

/** The title, on a ground of its own: under the figure on upright sheets, beside it on wide ones. */
function words(
  stage: Stage,
  title: string,
  face: FaceName,
  { kicker, upright, turned, flat, reach }: Manner,
): string {
  const { w, h, c, x, size, ground } = stage;
  const panel = flat ? panelColour(stage) : c.ink;
  const colour = c.light;
  const accent = [c.spark, c.soft].find((tone) => darkness(panel) - darkness(tone) > 0.4) ?? c.light;
  const setting: Setting = { colour, accent, align: upright ? "centre" : "left", stand: "middle", kicker };
  if (upright) {
    const top = ground + h * 0.045;
    const side = w < h ? 7 : 9;
    const box = { x: side, y: top, w: w - side * 2, h: h * 0.24 };
    const field = flat
      ? rect(0, top - h * 0.022, w, h, panel) + rect(0, top - h * 0.022, w, 0.9, accent)
      : rect(
          0,
          top - h * 0.16,
          w,
          h,
          stage.fade({ 0: [c.ink, 0], 0.2: [c.ink, 0.72], 0.5: [c.ink, 0.92], 1: [c.ink, 0.96] }),
        );
    return field + lettering(title, face, box, setting);
  }
  const edge = turned ? x + size * reach : x - size * reach;
  const room = Math.min(w * 0.45, turned ? w - edge - 11 : edge - 11);
  const from = w > h * 4 ? (turned ? edge + 12 : edge - room - 12) : turned ? w - room - 6 : 6;
  const box: Box = { x: from, y: 11, w: room, h: 78 };
  if (flat) {
    const field = turned ? rect(edge, 0, w - edge, h, panel) : rect(0, 0, edge, h, panel);
    return field + rect(edge - 0.45, 0, 0.9, h, accent) + lettering(title, face, box, setting);
  }
  const dark = [c.ink, 0.92] as const;
  const veil = turned
    ? rect(w * 0.28, 0, w * 0.72, h, stage.fade({ 0: [c.ink, 0], 0.45: [c.ink, 0.7], 1: dark }, true))
    : rect(0, 0, w * 0.72, h, stage.fade({ 0: dark, 0.55: [c.ink, 0.7], 1: [c.ink, 0] }, true));
  return veil + lettering(title, face, box, setting);
}

/** One of the palette's darker tones, on which light letters read well. */
function panelColour({ c, random }: { c: Palette; random: () => number }): string {
  const tones = [c.ink, c.deep, c.mid].filter((tone) => darkness(tone) > 0.62);
  return tones[Math.floor(random() * tones.length)] ?? c.ink;
}
