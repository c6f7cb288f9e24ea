import type { TDataRequest } from "app/model/TDataRequest";
import type { TCategory } from "store/api/category/TCategory";
import { Items } from "store/api/item/Items";
import { CategoryMediatorBaseDefault } from "store/page/entry/CategoryMediatorBaseDefault";
import type { HeroFullscreenViewSmall } from "store/page/entry/touch/HeroFullscreenViewSmall";

const MAX_ITEMS = 5;

export class HeroFullscreenViewMediator extends CategoryMediatorBaseDefault<HeroFullscreenViewSmall> {
  override categoryLoadCompleted(category: TCategory, request?: TDataRequest<TCategory>): void {
    super.categoryLoadCompleted(category, request);
    const first = [...category.items].slice(0, MAX_ITEMS);
    this.view.show(first.filter((item) => Items.isNotNull(item)));
  }

  protected override get pageSize(): number {
    return MAX_ITEMS;
  }
}
