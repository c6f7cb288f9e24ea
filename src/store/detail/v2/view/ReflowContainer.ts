import { dp } from "app/style/Styles";
import { TItem } from "store/api/item/TItem";
import { VisibleChildrenVerticalLayout } from "store/detail/v2/behaviour/VisibleChildrenVerticalLayout";
import { isHideable } from "store/detail/v2/view/Hideable";
import { set } from "zcore/set";
import type { DataComponent } from "zui/core/DataComponent";
import { DataContainer } from "zui/core/DataContainer";
import type { Changed } from "zui/core/Node";
import { Display } from "zui/display/Display";

/** Stacks the parts of an item's page, and is as high as those that have something to say. */
export class ReflowContainer extends DataContainer {
  declare data: TItem | null;

  constructor() {
    super();
    this.layout = set(new VisibleChildrenVerticalLayout(), { spacingY: dp(15) });
    this.resizeY = true;
  }

  /** For an item that is on show already: it may have got more to say. */
  protected override updateData(item: TItem): void {
    for (const component of this.components) showItem(component as DataComponent, item);
  }

  protected override createContent(): Display {
    return new Stack();
  }
}

/** Gives a part of the page its item, or hides it where it has nothing to say of that. */
export function showItem(view: DataComponent, item: TItem): void {
  setShown(view, item, !isHideable(view) || view.willDisplayForItem(item));
}

/** Shows the view with the item, or hides it without one. */
export function setShown(view: DataComponent, item: TItem, shown: boolean): void {
  setVisible(view, shown);
  view.data = shown ? item : TItem.NULL;
}

/** Shows or hides the view with whatever it holds. */
export function setVisible(view: DataComponent, visible: boolean): void {
  view.visible = visible;
  view.setLaidOut(visible); // at once, since its texts are measured as they stand on the page
}

class Stack extends Display {
  protected override childChange(child: Display, changed: Changed<Display>): void {
    if (changed.visible) {
      child.setLaidOut(child.visible);
      (this.layout as VisibleChildrenVerticalLayout).childShown();
    }
    super.childChange(child, changed);
  }
}
