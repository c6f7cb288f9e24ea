import { ImageType } from "store/api/util/ImageType";
import type { Size } from "store/view/layout/LayoutBase";

/** The size of a picture in each shape of tiles. */
export interface ImageSizes {
  readonly poster: Size;
  readonly block: Size;
  readonly tile: Size;
}

export function sizeIn({ poster, block, tile }: ImageSizes, shape: ImageType): Size {
  if (shape === ImageType.Poster2x3) return poster;
  return shape === ImageType.Block4x3 ? block : tile;
}
