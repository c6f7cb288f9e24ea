import type { TItem } from "store/api/item/TItem";
import { isTurnedPhone } from "store/detail/v2/view/isTurnedPhone";
import { ItemImageView } from "store/detail/v2/view/ItemImageView";

/** An item's small picture among its texts. On a turned phone, the picture beside the title takes its place. */
export class PortraitItemImageView extends ItemImageView {
  override willDisplayForItem(item: TItem): boolean {
    return !isTurnedPhone() && super.willDisplayForItem(item);
  }
}
