import type { MediaType, TMedia } from "zui/player/media/TMedia";

/** The node itself, or the first below it. */
export function firstMediaOfType(media: TMedia | null, type: MediaType): TMedia | null {
  if (!media || media.type === type) return media;
  for (const child of [...media.preRolls, ...media.midRolls, ...media.postRolls]) {
    const found = firstMediaOfType(child, type);
    if (found) return found;
  }
  return null;
}
