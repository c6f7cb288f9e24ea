import type { TPage } from "store/api/page/TPage";
import { StorePageRouterBase } from "store/page/route/StorePageRouterBase";
import { ScreenType } from "store/view/screen/ScreenType";

/** On phones every page is a screen. */
export class PageRouterMobile extends StorePageRouterBase {
  protected override showMultiCategory(page: TPage): void {
    this.showScreenOf(ScreenType.CatalogueList, page);
  }

  protected override showItemDetail(item: unknown): void {
    this.showScreenOf(ScreenType.ItemDetail, item);
  }

  protected override showAccount(type: ScreenType, data: unknown): void {
    this.showScreenOf(type, data);
  }
}
