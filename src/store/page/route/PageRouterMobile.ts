import type { TPage } from "store/api/page/TPage";
import { StorePageRouterBase, type PageView } from "store/page/route/StorePageRouterBase";
import { ScreenType } from "store/view/screen/ScreenType";

/** On phones every page is a screen. */
export class PageRouterMobile extends StorePageRouterBase {
  protected override showMultiCategory(page: TPage): void {
    this.showScreenOf(page, { type: ScreenType.CatalogueList, data: page });
  }

  protected override showItemDetail(item: unknown): void {
    this.showScreenOf(null, { type: ScreenType.ItemDetail, data: item });
  }

  protected override showAccount(page: TPage, view: PageView): void {
    this.showScreenOf(page, view);
  }
}
