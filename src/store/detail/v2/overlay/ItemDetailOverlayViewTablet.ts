import type { TItem } from "store/api/item/TItem";
import { RecommendedItemsPanel } from "store/detail/overlay/common/RecommendedItemsPanel";
import { ItemDetailOverlayViewTablet as VantoriItemDetailOverlayViewTablet } from "vantori/detail/v2/overlay/ItemDetailOverlayViewTablet";

/** An item's page on tablets, with others like it at its end. */
export class ItemDetailOverlayViewTablet extends VantoriItemDetailOverlayViewTablet {
  private readonly recommended = this.involve(
    this.addComponent(new RecommendedItemsPanel(), { left: 0, right: 0, bottom: 0 }),
  );

  constructor() {
    super();
    this.recommended.whenChanged(["height"], () => this.fitHeight());
  }

  protected override updateData(item: TItem): void {
    super.updateData(item);
    this.recommended.state = this.overlay?.state ?? {};
    this.recommended.data = item;
  }

  protected override fitHeight(): void {
    super.fitHeight();
    this.height += this.recommended.height;
  }
}
