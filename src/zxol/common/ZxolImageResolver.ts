import type { TEntity } from "app/model/TEntity";
import { Query, quote } from "odata/Query";
import { TCategory } from "store/api/category/TCategory";
import { TItem } from "store/api/item/TItem";
import { TLink } from "store/api/item/TLink";
import type { IImageResolver } from "store/api/util/ImageResolver";
import type { ImageTone, ImageType } from "store/api/util/ImageType";
import { need } from "zinject/need";
import { AssetDisplay } from "zui/display/AssetDisplay";
import { Config } from "zxol/config/Config";
import { LaunchParams } from "zxol/util/LaunchParams";

interface ImageRecord {
  readonly Id: string;
  readonly ImageClass?: string;
}

interface IllustratedRecord {
  readonly Images?: readonly ImageRecord[];
  /** The record of the list that a page's entry shows, once it is loaded. */
  readonly data?: { readonly Images?: readonly ImageRecord[] };
}

/** What to ask for a shape: the service's name for it, and how good the picture must be. */
interface Picture {
  readonly imageClass: string;
  readonly quality: string | number | null;
  /** Shown whole, on whatever lies behind it. */
  readonly transparent?: boolean;
}

/** Has the service cut the pictures of items and lists to the size in which the screen shows them. */
export class ZxolImageResolver implements IImageResolver {
  private readonly config = need(Config);

  defaultAssetUrl(): string {
    return AssetDisplay.library.resolveURI("blank.png");
  }

  resolveImageUrl(
    entity: TEntity | null,
    imageTypes: readonly ImageType[],
    width = -1,
    height = -1,
    alignX = "center",
    alignY = "middle",
  ): string {
    if (!entity?.id || entity === TItem.NULL) return this.defaultAssetUrl();
    const images = imagesOf(entity);
    for (const type of imageTypes) {
      const picture = this.pictureOf(type);
      const wanted = picture.imageClass.toLowerCase();
      const image = images.find(({ ImageClass }) => ImageClass?.toLowerCase() === wanted);
      if (!image) continue;
      const query = this.query(picture, image, entity);
      const ratio = window.devicePixelRatio;
      addSize(query, [Math.floor(width * ratio), Math.floor(height * ratio)], picture, [alignX, alignY]);
      return (this.config.cdnDataServiceUrl ?? "") + String(query);
    }
    return this.defaultAssetUrl();
  }

  resolveImageUrlWithAncestorFallback(...request: Parameters<IImageResolver["resolveImageUrl"]>): string {
    const [entity, ...shape] = request;
    const url = this.resolveImageUrl(...request);
    const parent = entity instanceof TItem ? entity.parent : null;
    return parent && url === this.defaultAssetUrl() ? this.resolveImageUrl(parent, ...shape) : url;
  }

  private query({ quality, transparent }: Picture, image: ImageRecord, entity: TEntity): Query {
    const ofList = entity instanceof TCategory || (entity instanceof TLink && entity.local);
    const query = Query.on("ResizeImage")
      .value()
      .parameter("v", this.config.appVersion)
      .parameter("ImageId", quote(image.Id))
      .parameter("EntityId", quote(entity.id))
      .parameter("EntityType", quote(ofList ? "ItemList" : "Item"))
      .parameter("Quality", quality ?? this.config.imageQualityPackshot ?? "")
      .parameter("Format", quote(transparent ? "png" : "jpg"));
    return LaunchParams.useCacheBuster ? query.parameter("t", Date.now()) : query;
  }

  private pictureOf(type: ImageType): Picture {
    const { config } = this;
    switch (type.name) {
      case "Poster2x3":
        return { imageClass: "Poster", quality: config.imageQualityPoster };
      case "Tile16x9":
        return { imageClass: "Tile", quality: config.imageQualityTile };
      case "Block4x3":
        return { imageClass: "Block", quality: config.imageQualityTile };
      case "Wallpaper16x9":
        return { imageClass: "Wallpaper", quality: config.imageQualityWallpaper };
      case "HeroBanner7x1":
        return { imageClass: "Hero7x1", quality: config.imageQualityBanner };
      case "HeroBlock4x3":
        return { imageClass: "Hero4x3", quality: config.imageQualityHero };
      case "Hero3x1":
        return { imageClass: "Hero3x1", quality: config.imageQualityHero };
      case "Logo":
      case "Icon": {
        const quality = config[`imageQuality${type.name}`];
        return { imageClass: type.name + suffixOf(type.tone), quality, transparent: true };
      }
      case "Custom":
        return {
          imageClass: type.imageClass + suffixOf(type.tone),
          quality: type.quality ?? config.imageQualityPoster,
        };
    }
  }
}

function imagesOf({ native }: TEntity): readonly ImageRecord[] {
  const record = native as IllustratedRecord | null;
  return record?.Images ?? record?.data?.Images ?? [];
}

function suffixOf(tone: ImageTone): string {
  if (tone.name === "Custom") return tone.tone;
  return tone.name === "White" || tone.name === "Black" ? tone.name : "";
}

/** Asks for a size; a side of 0 or less is left open. A picture that is cut keeps the part that `align` names. */
function addSize(
  query: Query,
  [width, height]: readonly [number, number],
  { transparent }: Picture,
  [alignX, alignY]: readonly [string, string],
): void {
  if (width > 0) query.parameter("Width", width);
  if (height > 0) query.parameter("Height", height);
  if (!(width > 0 && height > 0)) return;
  query
    .parameter("ResizeAction", quote(transparent ? "fit" : "fill"))
    .parameter("HorizontalAlignment", quote(alignX))
    .parameter("VerticalAlignment", quote(alignY === "middle" ? "center" : alignY));
}
