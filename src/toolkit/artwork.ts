import type { TEntity } from "app/model/TEntity";
import { TClassification } from "store/api/item/TClassification";
import type { IImageResolver } from "store/api/util/ImageResolver";
import { Color } from "zui/display/Color";

/** Draws a picture for each film, where the app would ask the service for one. */
export const artwork: IImageResolver = {
  defaultAssetUrl: () => "",

  resolveImageUrl: (entity, [shape], width = 0, height = 0) => {
    if (!entity.id) return "";
    return entity instanceof TClassification
      ? svg(64, 21, sign(entity, shape?.name === "Icon" && shape.tone.name === "White" ? "#fff" : "#000"))
      : svg(width, height, landscape(entity, width, height));
  },

  resolveImageUrlWithAncestorFallback: (...request) => artwork.resolveImageUrl(...request),
};

function svg(width: number, height: number, drawing: string): string {
  const sheet = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${drawing}</svg>`;
  return `data:image/svg+xml,${encodeURIComponent(sheet)}`;
}

function sign({ title }: TEntity, color: string): string {
  const frame = `<rect x="1" y="2" width="30" height="17" rx="4" fill="none" stroke="${color}" stroke-width="1.6"/>`;
  const word = `<text x="16" y="15" font-family="Arial" font-size="12" text-anchor="middle" fill="${color}">${title}</text>`;
  return frame + word;
}

/** Hills before an evening sky. */
function landscape({ id }: TEntity, width: number, height: number): string {
  const hue = (Number(id) * 0.37) % 1;
  const fill = (lightness: number) => Color.toRGBStyle(Color.fromHSL(hue, 0.45, lightness));
  const hill = (top: number, lightness: number) =>
    `<ellipse cx="${width * ((hue * 7 + top) % 1)}" cy="${height * (top + 0.6)}" rx="${width}" ry="${height * 0.6}" fill="${fill(lightness)}"/>`;
  return (
    `<rect width="100%" height="100%" fill="${fill(0.72)}"/>` +
    `<circle cx="${width * 0.7}" cy="${height * 0.28}" r="${Math.min(width, height) * 0.12}" fill="${fill(0.9)}"/>` +
    hill(0.45, 0.5) +
    hill(0.6, 0.36) +
    hill(0.75, 0.22)
  );
}
