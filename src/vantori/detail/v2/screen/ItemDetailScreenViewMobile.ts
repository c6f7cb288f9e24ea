import type { Preparable } from "app/layer/TransitionerLayerView";
import type { TItem } from "store/api/item/TItem";
import { DataScreenView } from "store/view/screen/DataScreenView";
import { ItemDetailView } from "vantori/detail/v2/common/ItemDetailView";

/** An item's page on phones. */
export class ItemDetailScreenViewMobile extends DataScreenView implements Preparable {
  declare data: TItem | null;
  protected readonly detail = this.involve(this.addComponent(new ItemDetailView(), { left: 0, right: 0 }));

  constructor() {
    super();
    this.top = this.bottom = null; // as high as its content
    this.detail.bindValue("height", this, "height");
  }

  prepare(): void {
    this.detail.prepare();
  }

  protected override updateData(item: TItem): void {
    this.detail.state = this.screen?.state ?? {};
    this.detail.data = item;
  }
}
