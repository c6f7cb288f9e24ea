import type { TEntity } from "app/model/TEntity";
import { ItemType } from "store/api/item/ItemType";
import { ImageType } from "store/api/util/ImageType";

/** Finds the address of an entity's picture; -1 stands for a width or height that doesn't matter. */
export interface IImageResolver {
  /** The address of the picture that stands in for a missing one. */
  defaultAssetUrl(): string;
  /** The address of the entity's picture, in the first of the shapes that it has one in. */
  resolveImageUrl(
    entity: TEntity,
    imageTypes: readonly ImageType[],
    width?: number,
    height?: number,
    alignX?: string,
    alignY?: string,
  ): string;
  /** Does what `resolveImageUrl` does, but an item without a picture shows its parent's. */
  resolveImageUrlWithAncestorFallback: IImageResolver["resolveImageUrl"];
}

const { Poster2x3, Tile16x9, Block4x3 } = ImageType;

export const ImageResolver = {
  /** Installed at start-up, before anything asks for a picture. */
  resolver: null as IImageResolver | null,

  /** The shape in which a tile shows an item of that kind; start-up chooses the scheme. */
  defaultImageTypes: new Map<ItemType, ImageType>([
    [ItemType.Movie, Poster2x3],
    [ItemType.Season, Poster2x3],
    [ItemType.Show, Tile16x9],
    [ItemType.Episode, Tile16x9],
    [ItemType.Trailer, Tile16x9],
    [ItemType.Link, Block4x3],
    [ItemType.Unknown, Tile16x9],
  ]),

  getImageTypeForItemType(type: ItemType): ImageType {
    const types = ImageResolver.defaultImageTypes;
    return types.get(type) ?? types.get(ItemType.Unknown) ?? Tile16x9;
  },

  defaultAssetUrl(): string {
    return installed().defaultAssetUrl();
  },

  resolveImageUrl(...request: Parameters<IImageResolver["resolveImageUrl"]>): string {
    return installed().resolveImageUrl(...request);
  },

  resolveImageUrlWithAncestorFallback(...request: Parameters<IImageResolver["resolveImageUrl"]>): string {
    return installed().resolveImageUrlWithAncestorFallback(...request);
  },
};

function installed(): IImageResolver {
  if (!ImageResolver.resolver) throw new Error("No image resolver has been installed");
  return ImageResolver.resolver;
}
