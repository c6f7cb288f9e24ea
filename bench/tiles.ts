/** A grid of tiles as wide as the screen, each a picture, a footer and a bookmark. */
export interface Tiles {
  /** Gives a tile another picture and title. */
  renew(index: number, film: number): void;
  remove(): void;
}

export const tile = { columns: 5, width: 78, height: 117, pictureHeight: 97, gap: 4 };

export function placeOf(index: number) {
  return {
    x: tile.gap + (index % tile.columns) * (tile.width + tile.gap),
    y: tile.gap + Math.floor(index / tile.columns) * (tile.height + tile.gap),
  };
}

const pictures = ["alpha-lower-case", "alpha-upper-case", "email", "numeric", "numeric-extended"];

/** Each visit has addresses of its own, so that the browser has to load all pictures anew. */
export const pictureOf = (film: number, visit?: number) =>
  `asset/mobile/osk-${pictures[film % pictures.length]}.png${visit === undefined ? "" : `?${visit}-${film}`}`;
export const titleOf = (film: number) => `Film number ${film}`;
