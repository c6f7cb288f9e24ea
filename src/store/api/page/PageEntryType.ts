import { enumeration, type EnumOf } from "zcore/Enum";

/**
 * How an entry of a page shows its data. The service names these members.
 *
 * Posters are 2:3, tiles 16:9 and blocks 4:3. Those called "Hero" or "HeroBlock" open with one large cell, those
 * called "Reduced" have a single row.
 */
export const PageEntryType = enumeration({
  /** An entry whose key is unknown. */
  Unsupported: (key: string) => ({ key }),
  /** A type that the product adds. */
  Custom: (custom: string) => ({ custom }),
  HeroStandard: null,
  HeroFullscreen: null,
  PosterStandard: null,
  PosterTitle: null,
  PosterHero: null,
  PosterHeroBlock: null,
  TileStandard: null,
  TileTitle: null,
  TileHero: null,
  TileHeroBlock: null,
  TileBlock: null,
  TileReduced: null,
  BlockStandard: null,
  BlockHero: null,
  BlockReduced: null,
  TextStandard: null,
  TextReduced: null,
  TextColumn: null,
  Banner: null,
  ItemCheckout: null,
  SystemShare: null,
  SystemUpsell: null,
  ItemDetail: null,
  ItemCredits: null,
  ItemRelated: null,
  ItemTrailers: null,
  Player: null,
  Article: null,
  ContinuousScrollAutomatic: null,
  ContinuousScrollPoster: null,
  ContinuousScrollTile: null,
  ContinuousScrollBlock: null,
  EpgChannelStack: null,
});
export type PageEntryType = EnumOf<typeof PageEntryType>;
