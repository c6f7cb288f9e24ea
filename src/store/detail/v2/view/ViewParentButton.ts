import { Items } from "store/api/item/Items";
import { ItemType } from "store/api/item/ItemType";
import type { TItem } from "store/api/item/TItem";
import type { Hideable } from "store/detail/v2/view/Hideable";
import { MoreDataButton } from "vantori/view/control/MoreDataButton";
import type { Changed } from "zui/core/Node";

/** Leads from an episode to its season. */
export class ViewParentButton extends MoreDataButton implements Hideable {
  declare data: TItem | null;

  constructor() {
    super("Show All Episodes");
    this.height = 40;
  }

  willDisplayForItem(item: TItem): boolean {
    return item.type === ItemType.Episode && Items.isNotNull(item.parent);
  }

  override change(changed: Changed<this>): void {
    const { data } = this;
    if (data?.type === ItemType.Episode && data.parent) this.data = data.parent; // a tap opens the button's data
    super.change(changed);
  }
}
