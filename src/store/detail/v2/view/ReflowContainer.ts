import { dp } from "app/style/Styles";
import { TItem } from "store/api/item/TItem";
import { ColumnContainer } from "store/detail/v2/view/ColumnContainer";
import { isHideable } from "store/detail/v2/view/Hideable";
import { setVisible } from "store/view/setVisible";
import { set } from "zcore/set";
import type { DataComponent } from "zui/core/DataComponent";

/** Stacks the parts of an item's page, and is as high as those that have something to say. */
export class ReflowContainer extends ColumnContainer {
  declare data: TItem | null;

  constructor() {
    super();
    set(this.layout, { spacingY: dp(15) });
  }

  /** Shows the item in every part, also the same item again, which may have more data by now. */
  protected override updateData(item: TItem): void {
    for (const component of this.components) showItem(component as DataComponent, item);
  }
}

/** Gives a part of the page its item, or hides the part if it has nothing to show for the item. */
export function showItem(view: DataComponent, item: TItem): void {
  setShown(view, item, !isHideable(view) || view.willDisplayForItem(item));
}

/** Shows the view with the item, or hides it without one. */
export function setShown(view: DataComponent, item: TItem, shown: boolean): void {
  setVisible(view, shown);
  if (shown) view.data = item;
  else if (view.data) view.data = null;
}
