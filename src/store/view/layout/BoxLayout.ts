import { LayoutBase, type Size } from "store/view/layout/LayoutBase";
import type { Display } from "zui/display/Display";
import { AlignX } from "zui/layout/AlignX";

/** Equal cells in as many columns as fit, or side by side in one row that scrolls. */
export class BoxLayout extends LayoutBase {
  /** A fixed number of columns; -1 for as many as fit. */
  lanes = -1;
  /** Gaps share the free width, within the bounds. Only for layouts that grow downwards. */
  flexibleSpacingX = false;
  minSpacingX: number | null = null;
  maxSpacingX: number | null = null;
  /** Where the columns stand in a wider area. */
  alignX: AlignX = AlignX.center;

  private columns = 1;
  private gap = 0;
  private leftOffset = 0;

  /** The number of columns at the last measure. */
  get calculatedLanes(): number {
    return this.columns;
  }

  override countWithin(width: number): number {
    return Math.ceil(Math.max(0, width - this.paddingLeft) / this.step);
  }

  protected override measureContentSize({ width }: Size): Size {
    const count = this.target?.numChildren ?? 0;
    this.gap = this.findGap(width);
    this.columns = Math.max(1, this.findColumns(width, count));
    const block = this.columns * this.step - this.gap;
    const share = this.alignX === AlignX.left ? 0 : this.alignX === AlignX.center ? 0.5 : 1;
    this.leftOffset = this.paddingLeft + Math.max(0, Math.round((width - block) * share));
    return {
      width: block,
      height: Math.max(0, this.rowHeight * Math.ceil(count / this.columns) - this.spacingY),
    };
  }

  protected override place(child: Display, index: number): void {
    child.x = this.leftOffset + (index % this.columns) * this.step;
    child.y = this.paddingTop + Math.floor(index / this.columns) * this.rowHeight;
    child.width = this.cellWidth ?? child.width;
    child.height = this.cellHeight ?? child.height;
  }

  protected override get step(): number {
    return (this.cellWidth ?? 0) + this.gap;
  }

  private get rowHeight(): number {
    return (this.cellHeight ?? 0) + this.spacingY;
  }

  private findGap(width: number): number {
    const { cellWidth, minSpacingX, maxSpacingX } = this;
    if (!this.flexibleSpacingX || !this.vertical || !cellWidth || width <= 0) return this.spacingX;
    const fitting = Math.max(1, Math.floor(width / cellWidth));
    const gap = Math.floor((width - fitting * cellWidth) / fitting);
    if (minSpacingX !== null && gap < minSpacingX) return minSpacingX;
    return maxSpacingX === null ? gap : Math.min(gap, maxSpacingX);
  }

  private findColumns(width: number, count: number): number {
    if (this.lanes !== -1) return this.lanes;
    if (!this.vertical) return count;
    const { step } = this;
    const columns = Math.floor(width / step);
    // The last column needs no gap behind it.
    return (columns + 1) * step - this.gap <= width ? columns + 1 : columns;
  }
}
