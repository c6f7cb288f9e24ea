import type { PageEntryType } from "store/api/page/PageEntryType";
import { forBuild } from "ztask/target/Param";

/** For the product's own kinds. */
const CUSTOM: Partial<Record<string, number>> = {
  HeroStandardPoster: 10,
  HeroStandardTile: 10,
  HeroStandardBlock: 10,
  PosterCharts: 12,
  TileCharts: 12,
  ...forBuild({ phone: { SingleColumnPackshot: 15 }, tablet: {} }),
};

/**
 * How much of its list the view of an entry asks for first; null where the kind has no view, or no list.
 * Says the same as the views' mediators, so that what was sent ahead is what they ask for.
 */
export function firstPageSize(type: PageEntryType): number | null {
  switch (type.name) {
    case "HeroStandard":
      return 10;
    case "HeroFullscreen":
      return 5;
    case "Banner":
    case "Article":
      return 1;
    case "ContinuousScrollAutomatic":
    case "ContinuousScrollPoster":
    case "ContinuousScrollTile":
    case "ContinuousScrollBlock":
      return forBuild({ phone: 15, tablet: 30 });
    case "Custom":
      return CUSTOM[type.custom] ?? null;
    default:
      if (/^Text/.test(type.name)) return forBuild({ phone: null, tablet: 12 });
      return /^(Poster|Tile|Block)/.test(type.name) ? 12 : null;
  }
}
