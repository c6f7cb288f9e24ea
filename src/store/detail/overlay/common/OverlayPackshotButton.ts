import type { TItem } from "store/api/item/TItem";
import { PackshotFooterView } from "store/view/control/packshot/PackshotFooterView";
import { VantoriPackshotButton } from "vantori/view/control/packshot/VantoriPackshotButton";

/** A tile below an item's page: its picture alone says what it is called. */
export class OverlayPackshotButton extends VantoriPackshotButton {
  protected override createFooter(): PackshotFooterView {
    return new OverlayPackshotFooterView();
  }
}

class OverlayPackshotFooterView extends PackshotFooterView {
  override show(item: TItem, height: number): void {
    super.show(item, height);
    this.value = "";
  }
}
