import type { TEntity } from "app/model/TEntity";
import { ImageResolver } from "store/api/util/ImageResolver";

/** For tests: finds the entities' pictures at these addresses. Returns a function that ends this. */
export function usePictures(addressOf: (entity: TEntity) => string = () => "", missing = ""): () => void {
  const { resolver } = ImageResolver;
  ImageResolver.resolver = {
    defaultAssetUrl: () => missing,
    resolveImageUrl: addressOf,
    resolveImageUrlWithAncestorFallback: addressOf,
  };
  return () => {
    ImageResolver.resolver = resolver;
  };
}
