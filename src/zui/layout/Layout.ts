import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import type { Display } from "zui/display/Display";
import { AbstractLayout } from "zui/layout/AbstractLayout";
import { Cell } from "zui/layout/Cell";
import type { Direction } from "zui/layout/Direction";

/** The length of a content whose children have yet to be made and measured. */
export const UNKNOWN_LENGTH = 100_000;

/** Lays the children out in one line, downwards or to the right. */
export class Layout extends observed(AbstractLayout, {
  vertical: true,
  paddingLeft: 0,
  paddingRight: 0,
  paddingTop: 0,
  paddingBottom: 0,
  spacingX: 0,
  spacingY: 0,
  /** The size of every cell; where null, each takes its child's. */
  cellWidth: null as number | null,
  cellHeight: null as number | null,
  /** Where a child stands in a larger cell, from 0 (left, top) to 1 (right, bottom). */
  cellAlignX: 0,
  cellAlignY: 0,
}) {
  set padding(padding: number) {
    this.paddingLeft = this.paddingRight = this.paddingTop = this.paddingBottom = padding;
  }

  set spacing(spacing: number) {
    this.spacingX = this.spacingY = spacing;
  }

  override next(index: number, direction: Direction): number {
    switch (direction.name) {
      case "next":
        return this.nextIndex(index);
      case "previous":
        return this.previousIndex(index);
      case "up":
        return this.vertical ? this.previousIndex(index) : -1;
      case "down":
        return this.vertical ? this.nextIndex(index) : -1;
      case "left":
        return this.vertical ? -1 : this.previousIndex(index);
      case "right":
        return this.vertical ? -1 : this.nextIndex(index);
    }
  }

  override resizeDisplay(index: number): void {
    if (this.cellWidth !== null && this.cellHeight !== null) {
      if (this.cellAlignX !== 0 || this.cellAlignY !== 0) this.layoutDisplay(index);
      return;
    }
    const cell = this.cells[index];
    if (cell) {
      const { width, height } = cell;
      this.updateCell(cell);
      if (cell.width === width && cell.height === height) return; // the cell already has the child's size
    }
    this.validIndex = Math.min(this.validIndex, index - 1); // the cell may no longer fit into its line
    if (index === this.lastIndex) this.measureLayout();
    this.invalidateProperty("target");
  }

  override change(changed: Changed<this>): void {
    if (this.enabled && this.target) {
      if (changed.cellWidth || changed.cellHeight || changed.vertical) this.reset();
      else if (spaced(changed)) this.validIndex = -1;
      if (changed.cellAlignX || changed.cellAlignY) changed = { ...changed, target: true };
    }
    super.change(changed);
  }

  protected override layoutFirst(cell: Cell): void {
    cell.x = this.paddingLeft;
    cell.y = this.paddingTop;
  }

  protected override layoutNext(cell: Cell, previous: Cell): void {
    cell.x = this.vertical ? previous.x : previous.right + this.spacingX;
    cell.y = this.vertical ? previous.bottom + this.spacingY : previous.y;
  }

  protected override updateCell(cell: Cell): void {
    const { cellWidth, cellHeight } = this;
    // With the length given, the cells of a long list get their places before their children are made.
    const length = this.vertical ? cellHeight : cellWidth;
    const known = this.virtual ? length !== null : cellWidth !== null && cellHeight !== null;
    const child = known ? null : this.requestDisplay(cell.index);
    cell.width = cellWidth ?? Math.trunc(child?.width ?? 0);
    cell.height = cellHeight ?? Math.trunc(child?.height ?? 0);
  }

  protected override updateDisplay(child: Display, cell: Cell): void {
    const freeX = this.cellWidth === null ? 0 : cell.width - child.width;
    const freeY = this.cellHeight === null ? 0 : cell.height - child.height;
    // Across the line a child stands where its own distances to the edges put it.
    const { vertical } = this;
    if (!vertical || !holdsOn(child.left, child.right, child.centerX))
      child.x = cell.x + Math.round(freeX * this.cellAlignX);
    if (vertical || !holdsOn(child.top, child.bottom, child.centerY))
      child.y = cell.y + Math.round(freeY * this.cellAlignY);
  }

  protected override isVisible(cell: Cell): boolean {
    const { scrollX, scrollY, width, height } = this.target!;
    return this.scrollsDown
      ? cell.bottom > scrollY && cell.y < scrollY + height
      : cell.right > scrollX && cell.x < scrollX + width;
  }

  protected override isFirst(cell: Cell): boolean {
    const { scrollX, scrollY } = this.target!;
    return this.scrollsDown ? cell.y - this.spacingY <= scrollY : cell.x - this.spacingX <= scrollX;
  }

  protected override isLast(cell: Cell): boolean {
    const { scrollX, scrollY, width, height } = this.target!;
    return this.scrollsDown
      ? cell.bottom + this.spacingY >= scrollY + height
      : cell.right + this.spacingX >= scrollX + width;
  }

  /** Which way the content grows. */
  protected get scrollsDown(): boolean {
    return this.vertical;
  }

  /** Where the content ends; without children, where it would begin. */
  protected get lastCell(): Cell {
    if (this.lastIndex >= 0) return this.getCell(this.lastIndex);
    const cell = new Cell(-1);
    this.layoutFirst(cell);
    return cell;
  }

  /** The last cell alone tells the size of the content, also where an earlier one is wider. */
  protected override measureLayout(): void {
    const last = this.lastCell;
    this.target!.contentWidth = last.right + this.paddingRight;
    this.target!.contentHeight = last.bottom + this.paddingBottom;
  }

  protected override measureVirtual(): void {
    const target = this.target!;
    const { cellWidth, cellHeight, vertical } = this;
    const count = target.numChildren;
    const across = (size: number | null) => (count > 0 ? (size ?? 0) : 0);
    const along = (size: number | null, spacing: number) =>
      count === 0 ? 0 : size === null ? UNKNOWN_LENGTH : count * (size + spacing) - spacing;
    const width = vertical ? across(cellWidth) : along(cellWidth, this.spacingX);
    const height = vertical ? along(cellHeight, this.spacingY) : across(cellHeight);
    target.contentWidth = this.paddingLeft + width + this.paddingRight;
    target.contentHeight = this.paddingTop + height + this.paddingBottom;
  }
}

function holdsOn(...distances: readonly (number | null)[]): boolean {
  return distances.some((distance) => distance !== null);
}

function spaced(changed: Changed<Layout>): boolean | undefined {
  const { spacingX, spacingY, paddingLeft, paddingRight, paddingTop, paddingBottom } = changed;
  return spacingX || spacingY || paddingLeft || paddingRight || paddingTop || paddingBottom;
}
