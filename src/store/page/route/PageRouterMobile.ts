import type { DataScreen } from "app/screen/DataScreen";
import type { TPage } from "store/api/page/TPage";
import { type Drawer, DrawerModel } from "store/app/drawer/DrawerModel";
import { StorePageRouterBase, type PageView } from "store/page/route/StorePageRouterBase";
import { ScreenType } from "store/view/screen/ScreenType";
import { need } from "zinject/need";

/** On phones every page is a screen. */
export class PageRouterMobile extends StorePageRouterBase {
  private readonly drawerModel = need(DrawerModel);
  /** Open since before the page change, and closed by it. */
  private drawer: Drawer | null = null;

  override init(): void {
    super.init();
    this.drawerModel.closing.add(() => (this.drawer = null));
  }

  protected override changeBegins(): void {
    this.drawer = this.drawerModel.active;
  }

  protected override showMultiCategory(page: TPage): void {
    this.showScreenOf(page, { type: ScreenType.CatalogueList, data: page });
  }

  protected override showItemDetail(item: unknown): void {
    this.showScreenOf(null, { type: ScreenType.ItemDetail, data: item });
  }

  protected override showAccount(page: TPage, view: PageView): void {
    this.showScreenOf(page, view);
  }

  protected override showScreen(screen: DataScreen): void {
    if (this.drawer) this.drawerModel.hide(true);
    super.showScreen(screen);
  }
}
