import { enumeration, type EnumOf } from "zcore/Enum";

export const ImageTone = enumeration({
  White: null,
  Black: null,
  Color: null,
  Default: null,
  Custom: (tone: string) => ({ tone }),
});
export type ImageTone = EnumOf<typeof ImageTone>;

/** The shapes in which the service holds pictures. */
export const ImageType = enumeration({
  Poster2x3: null,
  Tile16x9: null,
  Block4x3: null,
  Wallpaper16x9: null,
  HeroBanner7x1: null,
  HeroBlock4x3: null,
  Hero3x1: null,
  Logo: (tone: ImageTone) => ({ tone }),
  Icon: (tone: ImageTone) => ({ tone }),
  Custom: (imageClass: string, tone: ImageTone, quality: number | null = null) => ({
    imageClass,
    tone,
    quality,
  }),
});
export type ImageType = EnumOf<typeof ImageType>;
