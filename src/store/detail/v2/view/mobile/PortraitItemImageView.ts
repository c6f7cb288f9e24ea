import type { TItem } from "store/api/item/TItem";
import { isTurnedPhone } from "store/detail/v2/view/isTurnedPhone";
import { ItemImageView } from "store/detail/v2/view/ItemImageView";

/** An item's small picture among its texts. Once the phone is turned the one beside the title stands for it. */
export class PortraitItemImageView extends ItemImageView {
  override willDisplayForItem(item: TItem): boolean {
    return !isTurnedPhone() && super.willDisplayForItem(item);
  }
}
