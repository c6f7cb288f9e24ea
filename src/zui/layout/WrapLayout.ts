import type { Cell } from "zui/layout/Cell";
import type { Direction } from "zui/layout/Direction";
import { Layout, UNKNOWN_LENGTH } from "zui/layout/Layout";

/**
 * Starts a new line where the next cell would pass the target's edge: a new column where cells follow each
 * other downwards, a new row where they go to the right.
 */
export class WrapLayout extends Layout {
  /** The line of each cell, and its place in that line. */
  private lines = [0];
  private places = [0];

  override reset(): void {
    this.lines = [0];
    this.places = [0];
    super.reset();
  }

  getColumn(index: number): number {
    return (this.vertical ? this.lines : this.places)[index] ?? -1;
  }

  getRow(index: number): number {
    return (this.vertical ? this.places : this.lines)[index] ?? -1;
  }

  override next(index: number, direction: Direction): number {
    const { name } = direction;
    if (name === "next" || name === "previous") return super.next(index, direction);
    const step = name === "up" || name === "left" ? -1 : 1;
    const line = this.lines[index]!;
    const alongLine = this.vertical === (name === "up" || name === "down");
    return alongLine
      ? this.indexInLine(line, this.places[index]! + step)
      : this.getClosest(line + step, this.getCell(index));
  }

  /** Index of the cell in that column and row, else of the last one in its line. */
  indexAt(column: number, row: number): number {
    return this.vertical ? this.indexInLine(column, row) : this.indexInLine(row, column);
  }

  /** The cell of a line that lies alongside most of the given one; the line's first where none does. */
  getClosest(line: number, cell: Cell): number {
    let closest = this.indexInLine(line, 0);
    let most = 0;
    for (let i = Math.max(0, closest); this.lines[i] === line; i++) {
      const other = this.getCell(i);
      const overlap = this.vertical
        ? Math.min(other.bottom, cell.bottom) - Math.max(other.y, cell.y)
        : Math.min(other.right, cell.right) - Math.max(other.x, cell.x);
      if (overlap > most) [closest, most] = [i, overlap];
    }
    return closest;
  }

  protected override layoutNext(cell: Cell, previous: Cell): void {
    super.layoutNext(cell, previous);
    const target = this.target!;
    const line = this.lines[previous.index]!;
    const fits = this.vertical
      ? cell.bottom <= target.height - this.paddingBottom
      : cell.right <= target.width - this.paddingRight;
    this.lines[cell.index] = fits ? line : line + 1;
    this.places[cell.index] = fits ? this.places[previous.index]! + 1 : 0;
    if (fits) return;

    const full = this.cells.slice(previous.index - this.places[previous.index]!, cell.index);
    if (this.vertical) {
      cell.x = previous.x + Math.max(...full.map(({ width }) => width)) + this.spacingX;
      cell.y = this.paddingTop;
    } else {
      cell.x = this.paddingLeft;
      cell.y = previous.y + Math.max(...full.map(({ height }) => height)) + this.spacingY;
    }
  }

  protected override get scrollsDown(): boolean {
    return !this.vertical;
  }

  protected override isFirst(cell: Cell): boolean {
    return super.isFirst(cell) && this.places[cell.index] === 0;
  }

  protected override isLast(cell: Cell): boolean {
    if (!super.isLast(cell)) return false;
    const next = cell.index + 1;
    if (next > this.lastIndex) return true;
    this.getCell(next); // finds its line
    return this.places[next] === 0;
  }

  protected override measureLayout(): void {
    const last = this.lastCell;
    this.measure(last.right + this.paddingRight, last.bottom + this.paddingBottom);
  }

  protected override measureVirtual(): void {
    this.measure(UNKNOWN_LENGTH, UNKNOWN_LENGTH);
  }

  /** Lines fill the target across, so only their number makes the content longer. */
  private measure(width: number, height: number): void {
    this.target!.contentWidth = this.vertical ? width : 0;
    this.target!.contentHeight = this.vertical ? 0 : height;
  }

  private indexInLine(line: number, place: number): number {
    if (line < 0 || place < 0) return -1;
    const index = this.lines.findIndex((other, i) => other === line && this.places[i] === place);
    return index >= 0 ? index : this.lines.lastIndexOf(line);
  }
}
