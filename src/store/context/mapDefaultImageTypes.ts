import { ItemType } from "store/api/item/ItemType";
import { ImageResolver } from "store/api/util/ImageResolver";
import { ImageType } from "store/api/util/ImageType";

const { Movie, Show, Season, Episode, Trailer, Link, Unknown } = ItemType;
const kinds = [Movie, Show, Season, Episode, Trailer, Link, Unknown];

const { Poster2x3: poster, Tile16x9: tile, Block4x3: block } = ImageType;
const inverse = [tile, poster, tile, poster, poster, block, block];
const schemes: Partial<Record<string, readonly ImageType[]>> = {
  POSTER: kinds.map(() => poster),
  TILE: kinds.map(() => tile),
  BLOCK: kinds.map(() => block),
  INVERT: inverse,
  INVERSE: inverse,
};
const mixed = [poster, tile, poster, tile, tile, block, block];

/** Chooses by a scheme's name the shapes in which tiles show the kinds of items; an unknown name mixes them. */
export function mapDefaultImageTypes(name?: string): void {
  if (name === undefined) return;
  const shapes = schemes[name.toUpperCase()] ?? mixed;
  ImageResolver.defaultImageTypes = new Map(kinds.map((kind, i) => [kind, shapes[i]!]));
}
