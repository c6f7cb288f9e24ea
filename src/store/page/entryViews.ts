import { SingleColumnPackshotView } from "keltra/page/entry/mobile/SingleColumnPackshotView";
import type { PageEntryType } from "store/api/page/PageEntryType";
import { HiddenPageEntryView } from "store/page/entry/common/HiddenPageEntryView";
import type { PageEntryViewBase } from "store/page/entry/PageEntryViewBase";
import {
  BlockCarouselView,
  BlockHeroCarouselView,
  PosterHeroCarouselView,
  TileHeroCarouselView,
  TextDoubleRowCarouselView,
  TextPosterCarouselView,
  TextSingleRowCarouselView,
  PosterCarouselView,
  SingleRowBlockCarouselView,
  SingleRowTileCarouselView,
  TileCarouselView,
} from "store/page/entry/large/TitledCarouselView";
import {
  BlockCarouselViewMobile,
  PosterCarouselViewMobile,
  PosterHeroBlockCarouselViewMobile,
  TileCarouselViewMobile,
  TileHeroBlockCarouselViewMobile,
} from "store/page/entry/mobile/CarouselViewMobile";
import { ArticlePageEntryView } from "store/page/entry/large/ArticlePageEntryView";
import {
  ContinuousScrollGridView,
  ContinuousScrollViewPoster,
  ContinuousScrollViewTile,
} from "store/page/entry/large/ContinuousScrollGridView";
import { HeroFullscreenViewSmall } from "store/page/entry/touch/HeroFullscreenViewSmall";
import { PromoBannerView } from "store/page/entry/touch/PromoBannerView";
import { ShareView } from "store/page/entry/touch/ShareView";
import { HeroViewSmall } from "store/page/entry/touch/HeroViewSmall";
import { inWords } from "zcore/Enum";
import { Console } from "zconsole/Console";
import { forBuild, isDevelopment } from "ztask/target/Param";

type EntryView = new () => PageEntryViewBase;

const everywhere = {
  HeroStandard: HeroViewSmall,
  HeroFullscreen: HeroFullscreenViewSmall,
  Banner: PromoBannerView,
  SystemShare: ShareView,
  Article: ArticlePageEntryView,
  ContinuousScrollAutomatic: ContinuousScrollGridView,
  ContinuousScrollPoster: ContinuousScrollViewPoster,
  ContinuousScrollTile: ContinuousScrollViewTile,
  ContinuousScrollBlock: ContinuousScrollViewTile,
};
const customEverywhere = {
  HeroStandardPoster: HeroViewSmall,
  HeroStandardTile: HeroViewSmall,
  HeroStandardBlock: HeroViewSmall,
};

/** The views of a page's entries, by the names of their kinds. The product's own kinds have a table below. */
const entryViews: Partial<Record<PageEntryType["name"], EntryView>> = forBuild({
  phone: {
    ...everywhere,
    PosterStandard: PosterCarouselViewMobile,
    PosterTitle: PosterCarouselViewMobile,
    PosterHero: PosterCarouselViewMobile,
    PosterHeroBlock: PosterHeroBlockCarouselViewMobile,
    TileStandard: TileCarouselViewMobile,
    TileTitle: TileCarouselViewMobile,
    TileHero: TileCarouselViewMobile,
    TileReduced: TileCarouselViewMobile,
    TileHeroBlock: TileHeroBlockCarouselViewMobile,
    TileBlock: TileHeroBlockCarouselViewMobile,
    BlockStandard: BlockCarouselViewMobile,
    BlockHero: BlockCarouselViewMobile,
    BlockReduced: BlockCarouselViewMobile,
  },
  tablet: {
    ...everywhere,
    PosterStandard: PosterCarouselView,
    PosterTitle: PosterCarouselView,
    PosterHero: PosterHeroCarouselView,
    PosterHeroBlock: PosterHeroCarouselView,
    TileStandard: TileCarouselView,
    TileTitle: TileCarouselView,
    TileBlock: TileCarouselView,
    TileHero: TileHeroCarouselView,
    TileHeroBlock: TileHeroCarouselView,
    TileReduced: SingleRowTileCarouselView,
    BlockStandard: BlockCarouselView,
    BlockHero: BlockHeroCarouselView,
    BlockReduced: SingleRowBlockCarouselView,
    TextStandard: TextDoubleRowCarouselView,
    TextReduced: TextSingleRowCarouselView,
    TextColumn: TextPosterCarouselView,
  },
});
const customEntryViews: Partial<Record<string, EntryView>> = forBuild({
  phone: {
    ...customEverywhere,
    PosterCharts: PosterCarouselViewMobile,
    TileCharts: TileCarouselViewMobile,
    SingleColumnPackshot: SingleColumnPackshotView,
  },
  tablet: { ...customEverywhere, PosterCharts: PosterCarouselView, TileCharts: TileCarouselView },
});

/** The view for a kind of entry. Unknown kinds have one that takes no room. */
export function entryViewOf(type: PageEntryType | null): EntryView {
  const view = type?.name === "Custom" ? customEntryViews[type.custom] : type && entryViews[type.name];
  if (isDevelopment && type && !view) Console.warn(`No view shows the page entry ${inWords(type)}.`);
  return view ?? HiddenPageEntryView;
}
