import { Behavior } from "zui/core/Behavior";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import type { Display } from "zui/display/Display";
import { VirtualDisplay } from "zui/display/VirtualDisplay";
import { Cell } from "zui/layout/Cell";
import type { Direction } from "zui/layout/Direction";

/**
 * Gives every child of its target a cell. Cells keep their size until a reset; those up to `validIndex`
 * have their place too, and the others get it, one after the other, when first asked for.
 *
 * A target that makes its children on demand is asked for those in view only, and lets go of the others.
 */
export abstract class AbstractLayout extends observed(Behavior, {
  /** After the last child comes the first again. */
  circular: false,
}) {
  protected validIndex = -1;
  protected cells: Cell[] = [];
  /** Whether the target makes its children on demand. */
  protected virtual = false;

  /** The index of the neighbour in that direction, -1 for none. */
  abstract next(index: number, direction: Direction): number;

  protected abstract layoutFirst(cell: Cell): void;

  protected abstract layoutNext(cell: Cell, previous: Cell): void;

  /** Gives the cell its size. */
  protected abstract updateCell(cell: Cell): void;

  /** Places the child in its cell. */
  protected abstract updateDisplay(child: Display, cell: Cell): void;

  /** Tells the target the size of its content, once the last cell has its place or the last child has gone. */
  protected abstract measureLayout(): void;

  /** Tells a target that makes its children on demand the size of its content, as far as it is known without them. */
  protected abstract measureVirtual(): void;

  protected abstract isVisible(cell: Cell): boolean;

  /** Whether nothing before the cell can be in view. */
  protected abstract isFirst(cell: Cell): boolean;

  /** Whether nothing after the cell can be in view. */
  protected abstract isLast(cell: Cell): boolean;

  /** The target calls this when the child at the index has changed its size. */
  abstract resizeDisplay(index: number): void;

  /** Places the child at the index at once. */
  layoutDisplay(index: number): void {
    const cell = this.getCell(index);
    const child = this.requestDisplay(index);
    if (child) this.updateDisplay(child, cell);
  }

  reset(): void {
    this.validIndex = -1;
    this.cells = [];
    if (this.virtual) this.measureVirtual();
  }

  getCell(index: number): Cell {
    while (this.validIndex < index) {
      const cell = this.requestCell(this.validIndex + 1);
      if (cell.index === 0) this.layoutFirst(cell);
      else this.layoutNext(cell, this.cells[cell.index - 1]!);
      this.validIndex = cell.index;
      if (cell.index === this.lastIndex) this.measureLayout();
    }
    return this.requestCell(index);
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (!this.enabled || !this.target) return;
    // The target is flagged when its children need new places; without a valid cell they do anyway.
    if (!changed.target && this.validIndex >= 0) return;
    if (this.lastIndex < 0) this.measureLayout();
    if (this.virtual) this.layoutVirtual();
    else this.layout();
  }

  protected get lastIndex(): number {
    return (this.target?.numChildren ?? 0) - 1;
  }

  protected override add(): void {
    this.virtual = this.target instanceof VirtualDisplay;
    this.reset();
  }

  protected override update(changed: Changed<Display>): void {
    if (changed.children || changed.layout || changed.width || changed.height) this.reset();
    else if (!(changed.scrollX || changed.scrollY) || !(this.virtual || this.circular)) return;
    this.invalidateProperty("target");
  }

  protected layout(): void {
    for (let i = 0; i <= this.lastIndex; i++) this.layoutDisplay(i);
  }

  /** Children out of view are given back first, so that they can serve those that come into view. */
  protected layoutVirtual(): void {
    const { lastIndex } = this;
    let start = Infinity;
    for (const { index } of this.target!)
      if (index <= lastIndex && this.isVisible(this.getCell(index))) start = Math.min(start, index);
    if (start === Infinity) start = this.findVisible();
    let first = start;
    let last = start - 1;
    if (start <= lastIndex) {
      while (first > 0 && !this.isFirst(this.getCell(first))) first--;
      do last++;
      while (last < lastIndex && !this.isLast(this.getCell(last)));
    }
    for (const { index } of [...this.target!]) if (index < first || index > last) this.releaseDisplay(index);
    for (let i = first; i <= last; i++) this.layoutDisplay(i);
  }

  protected requestCell(index: number): Cell {
    return (this.cells[index] ??= this.createCell(index));
  }

  protected createCell(index: number): Cell {
    const cell = new Cell(index);
    this.updateCell(cell);
    return cell;
  }

  protected requestDisplay(index: number): Display | null {
    return this.target?.getChildAt(index) ?? null;
  }

  protected releaseDisplay(index: number): void {
    this.target?.releaseChildAt(index);
  }

  protected nextIndex(index: number): number {
    return index < this.lastIndex ? index + 1 : this.circular ? 0 : -1;
  }

  protected previousIndex(index: number): number {
    return index > 0 ? index - 1 : this.circular ? this.lastIndex : -1;
  }

  /** Index of the first cell in view, looked for from the start: after a jump no earlier child is in view. */
  private findVisible(): number {
    let index = 0;
    while (index <= this.lastIndex && !this.isVisible(this.getCell(index))) this.releaseDisplay(index++);
    return index;
  }
}
