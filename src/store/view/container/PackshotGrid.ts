import { kept, type Stateful, type ViewState } from "app/model/StateEntity";
import { CategoryList } from "store/view/container/CategoryList";
import { forBuild } from "ztask/target/Param";
import type { ComponentClass } from "zui/core/ComponentFactory";
import type { Changed } from "zui/core/Node";
import { hook, observed } from "zui/core/observed";
import type { Layout } from "zui/layout/Layout";

/** How many entries come at a time. */
export const PAGE_SIZE = forBuild({ phone: 15, tablet: 30 });

interface GridState {
  numShown: number;
}

/** A category's entries down the page, of which `showMore` adds some at a time. */
export abstract class PackshotGrid
  extends observed(CategoryList, {
    /** There are entries without a tile. */
    hasMore: false,
  })
  implements Stateful
{
  static {
    hook(this, "data", {
      after: (grid) => (grid.numShown = PAGE_SIZE),
    });
  }

  constructor(defaultComponentType: ComponentClass, layout: Layout) {
    super(defaultComponentType, layout);
    this.left = this.right = 0;
    this.resizeY = true;
    this.numShown = PAGE_SIZE;
  }

  showMore(): void {
    if (!this.hasMore) return;
    this.hasMore = false; // `change` finds it out anew
    this.numShown += PAGE_SIZE;
  }

  saveState(state: ViewState): void {
    kept<GridState>(state).numShown = this.numShown;
  }

  restoreState(state: ViewState): void {
    this.numShown = kept<GridState>(state).numShown ?? PAGE_SIZE;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.data || changed.items || changed.numShown)
      this.hasMore = this.numShown < (this.items?.length ?? 0);
  }
}
