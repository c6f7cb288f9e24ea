import { ReloadPage, ShowCurrentPage, ShowFirstPage } from "store/api/page/PageRequests";
import { PageContributor } from "store/api/page/PageRouter";
import { ReloadPageCommand } from "store/api/page/ReloadPageCommand";
import { ShowCurrentPageCommand } from "store/api/page/ShowCurrentPageCommand";
import { StoreNavigation } from "store/app/StoreNavigation";
import type { StoreRegistrations } from "store/context/StoreRegistrations";
import { PageContributorTablet } from "store/page/PageContributorTablet";
import { StorefrontShowFirstPageCommand } from "store/page/StorefrontShowFirstPageCommand";
import { PageScreenViewTouch } from "store/page/PageScreenViewTouch";
import { ScreenType } from "store/view/screen/ScreenType";
import { forBuild } from "ztask/target/Param";

/** How a page comes to be shown. */
export const pageRun: StoreRegistrations = {
  singletons: [StoreNavigation, ...forBuild({ phone: [], tablet: [PageContributorTablet] })],
  aliases: forBuild({ phone: [], tablet: [[PageContributor, PageContributorTablet] as const] }),
  commands: [
    [ShowCurrentPage, ShowCurrentPageCommand],
    [ShowFirstPage, StorefrontShowFirstPageCommand],
    [ReloadPage, ReloadPageCommand],
  ],
  screens: [[ScreenType.Page, PageScreenViewTouch, false]],
};
