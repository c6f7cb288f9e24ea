import { MultiCategoryScreenViewMobile } from "store/category/multi/MultiCategoryScreenViewMobile";
import { SingleCategoryScreenViewMobile } from "store/category/single/SingleCategoryScreenViewMobile";
import { SingleCategoryScreenViewMediatorTablet } from "store/category/single/SingleCategoryScreenViewMediatorTablet";
import { SingleCategoryScreenViewTablet } from "store/category/single/SingleCategoryScreenViewTablet";
import type { StoreRegistrations } from "store/context/StoreRegistrations";
import { PageScreenViewTouch } from "store/page/PageScreenViewTouch";
import { ScreenType } from "store/view/screen/ScreenType";
import { forBuild } from "ztask/target/Param";

/** The screens for pages about one category, or about several by their names. */
export const categories: StoreRegistrations = {
  screens: forBuild<Required<StoreRegistrations>["screens"]>({
    phone: [
      [ScreenType.Catalogue, SingleCategoryScreenViewMobile, false],
      [ScreenType.Recommended, SingleCategoryScreenViewMobile, false],
      [ScreenType.Trailers, SingleCategoryScreenViewMobile, false],
      [ScreenType.CatalogueList, MultiCategoryScreenViewMobile, false],
      [ScreenType.Article, PageScreenViewTouch, false],
    ],
    tablet: [
      [ScreenType.Catalogue, SingleCategoryScreenViewTablet, false],
      [ScreenType.Article, PageScreenViewTouch, false],
    ],
  }),
  mediators: forBuild<Required<StoreRegistrations>["mediators"]>({
    phone: [],
    tablet: [[SingleCategoryScreenViewTablet, SingleCategoryScreenViewMediatorTablet]],
  }),
};
