import { clamp } from "zcore/util/Floats";
import type { Display } from "zui/display/Display";
import type { Cell } from "zui/layout/Cell";
import { Layout } from "zui/layout/Layout";

/** Centres every child at the top of a layer, as wide as the layer within the bounds, if there are any. */
export class ThresholdLayout extends Layout {
  minWidth: number | null = null;
  maxWidth: number | null = null;
  /** Children that their owner places. */
  readonly ignoredChildren = new Set<Display>();

  protected override updateCell(cell: Cell): void {
    super.updateCell(cell);
    const { target, minWidth, maxWidth } = this;
    if (target && minWidth !== null && maxWidth !== null)
      cell.width = clamp(target.width, minWidth, maxWidth);
  }

  protected override updateDisplay(child: Display, cell: Cell): void {
    if (this.ignoredChildren.has(child)) return;
    child.left = child.right = null;
    child.x = Math.max(0, Math.round(((this.target?.width ?? 0) - cell.width) / 2));
    child.y = this.paddingTop + Math.round((cell.height - child.height) * this.cellAlignY);
    if (this.minWidth !== null && this.maxWidth !== null) child.width = cell.width;
  }

  /** Does nothing: the children overlap, and their owner sets how far the layer scrolls. */
  protected override measureLayout(): void {}
}
