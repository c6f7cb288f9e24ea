import type { Changed } from "zui/core/Node";
import type { Display } from "zui/display/Display";
import type { Cell } from "zui/layout/Cell";
import { Layout } from "zui/layout/Layout";

/** A column of the visible children, each as wide as the column. What is hidden takes no room, nor a gap. */
export class VisibleChildrenVerticalLayout extends Layout {
  get hasVisibleChildren(): boolean {
    return [...(this.target ?? [])].some(({ visible }) => visible);
  }

  protected override update(changed: Changed<Display>): void {
    // The layout sets the target's height itself, and needn't follow it.
    if (changed.children || changed.layout || changed.width) this.reset();
    else return;
    this.invalidateProperty("target");
  }

  /** Arranges the column anew after a child was shown or hidden. */
  childShown(): void {
    this.reset();
    this.invalidateProperty("target");
  }

  protected override updateCell(cell: Cell): void {
    const child = this.requestDisplay(cell.index)!;
    cell.width = Math.max(0, this.target!.width - this.paddingLeft - this.paddingRight);
    if (!keepsWidth(child)) child.width = cell.width;
    cell.height = child.visible ? Math.trunc(child.height) : 0;
  }

  protected override layoutFirst(cell: Cell): void {
    super.layoutFirst(cell);
    if (!this.isShown(cell)) cell.y -= this.spacingY;
  }

  protected override layoutNext(cell: Cell, previous: Cell): void {
    super.layoutNext(cell, previous);
    if (!this.isShown(cell)) cell.y = previous.bottom;
  }

  protected override measureLayout(): void {
    super.measureLayout();
    if (!this.hasVisibleChildren) this.target!.contentHeight = this.paddingBottom;
  }

  private isShown({ index }: Cell): boolean {
    return this.requestDisplay(index)?.visible ?? false;
  }
}

/** A view that keeps its own width in a column. */
export interface MaintainDisplayWidth {
  readonly maintainsWidth: true;
}

function keepsWidth(child: Display): child is Display & MaintainDisplayWidth {
  return "maintainsWidth" in child;
}
