import { SingleColumnCarouselMobile } from "keltra/page/entry/mobile/SingleColumnPackshotView";
import { PackshotGridMediator } from "store/view/container/PackshotGridMediator";
import { ReloadPage, ShowCurrentPage, ShowFirstPage } from "store/api/page/PageRequests";
import { PageContributor } from "store/api/page/PageRouter";
import { ReloadPageCommand } from "store/api/page/ReloadPageCommand";
import { ShowCurrentPageCommand } from "store/page/ShowCurrentPageCommand";
import { StoreNavigation } from "store/app/StoreNavigation";
import type { StoreRegistrations } from "store/context/StoreRegistrations";
import { EntityStateMaintainer } from "store/detail/v2/common/EntityStateMaintainer";
import {
  DoubleRowBlockHeroCarousel,
  DoubleRowTileHeroCarousel,
  SingleRowPosterHeroCarousel,
  DoubleRowBlockCarousel,
  DoubleRowTileCarousel,
  SingleRowBlockCarousel,
  SingleRowPosterCarousel,
  SingleRowTileCarousel,
} from "store/page/entry/large/ShelfCarousel";
import { SingleRowCarouselMobile } from "store/page/entry/mobile/SingleRowCarouselMobile";
import type { PagedCarousel } from "store/view/container/PagedCarousel";
import { PagedCarouselMediator } from "store/view/container/PagedCarouselMediator";
import { PageContributorTablet } from "store/page/PageContributorTablet";
import { StorefrontShowFirstPageCommand } from "store/page/StorefrontShowFirstPageCommand";
import { ArticlePageEntryViewMediatorDefault } from "store/page/entry/common/ArticlePageEntryViewMediatorDefault";
import { ArticlePageEntryView } from "store/page/entry/large/ArticlePageEntryView";
import {
  CustomChartPosterCarousel,
  CustomChartTileCarousel,
} from "store/page/entry/large/CustomChartCarouselBase";
import { HeroFullscreenViewMediator } from "store/page/entry/touch/HeroFullscreenViewMediator";
import { HeroFullscreenViewSmall } from "store/page/entry/touch/HeroFullscreenViewSmall";
import { PromoBannerView } from "store/page/entry/touch/PromoBannerView";
import { PromoBannerViewMediator } from "store/page/entry/touch/PromoBannerViewMediator";
import { HeroViewMediator } from "store/page/entry/touch/HeroViewMediator";
import { HeroViewSmall } from "store/page/entry/touch/HeroViewSmall";
import { ShareView } from "store/page/entry/touch/ShareView";
import { ShareViewMediator } from "store/page/entry/touch/ShareViewMediator";
import { PageScreenViewTouch } from "store/page/PageScreenViewTouch";
import { ScreenType } from "store/view/screen/ScreenType";
import type { Constructor } from "zcore/Type";
import { forBuild } from "ztask/target/Param";

const carousels = forBuild<Constructor<PagedCarousel>[]>({
  phone: [SingleRowCarouselMobile],
  tablet: [
    SingleRowPosterCarousel,
    SingleRowTileCarousel,
    SingleRowBlockCarousel,
    DoubleRowTileCarousel,
    DoubleRowBlockCarousel,
    SingleRowPosterHeroCarousel,
    DoubleRowTileHeroCarousel,
    DoubleRowBlockHeroCarousel,
    CustomChartPosterCarousel,
    CustomChartTileCarousel,
  ],
});

/** The mediators that load the content of a page's rows. */
export const pageEntries: StoreRegistrations = {
  mediators: [
    [HeroViewSmall, HeroViewMediator],
    [HeroFullscreenViewSmall, HeroFullscreenViewMediator],
    [PromoBannerView, PromoBannerViewMediator],
    [ShareView, ShareViewMediator],
    [ArticlePageEntryView, ArticlePageEntryViewMediatorDefault],
    ...forBuild({ phone: [[SingleColumnCarouselMobile, PackshotGridMediator] as const], tablet: [] }),
    ...carousels.map((view) => [view, PagedCarouselMediator] as const),
  ],
};

/** The commands that load and show a page, with what they need. */
export const pageRun: StoreRegistrations = {
  singletons: [
    StoreNavigation,
    EntityStateMaintainer,
    ...forBuild({ phone: [], tablet: [PageContributorTablet] }),
  ],
  aliases: forBuild({ phone: [], tablet: [[PageContributor, PageContributorTablet] as const] }),
  commands: [
    [ShowCurrentPage, ShowCurrentPageCommand],
    [ShowFirstPage, StorefrontShowFirstPageCommand],
    [ReloadPage, ReloadPageCommand],
  ],
  screens: [[ScreenType.Page, PageScreenViewTouch, false]],
};
