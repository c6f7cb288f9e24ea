import type { TDataRequest } from "app/model/TDataRequest";
import type { TCategory } from "store/api/category/TCategory";
import { Items } from "store/api/item/Items";
import { CategoryMediatorBaseDefault } from "store/page/entry/CategoryMediatorBaseDefault";
import type { PromoBannerView } from "store/page/entry/touch/PromoBannerView";

export class PromoBannerViewMediator extends CategoryMediatorBaseDefault<PromoBannerView> {
  override categoryLoadCompleted(category: TCategory, request?: TDataRequest<TCategory>): void {
    super.categoryLoadCompleted(category, request);
    const [first] = category.items;
    this.view.show(Items.isNotNull(first) ? first : null);
  }

  protected override get pageSize(): number {
    return 1;
  }
}
