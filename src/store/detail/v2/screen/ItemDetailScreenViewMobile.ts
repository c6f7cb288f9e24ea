import type { TItem } from "store/api/item/TItem";
import { RecommendedItemsPanel } from "store/detail/overlay/common/RecommendedItemsPanel";
import { ItemDetailScreenViewMobile as VantoriItemDetailScreenViewMobile } from "vantori/detail/v2/screen/ItemDetailScreenViewMobile";

/** An item's page on phones, with others like it at its end. */
export class ItemDetailScreenViewMobile extends VantoriItemDetailScreenViewMobile {
  private readonly recommended = this.involve(this.detail.addComponent(new RecommendedItemsPanel()));

  protected override updateData(item: TItem): void {
    super.updateData(item);
    this.recommended.state = this.screen?.state ?? {};
    this.recommended.data = item;
  }
}
