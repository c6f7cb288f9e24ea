/** The place that a layout gives a child. */
export class Cell {
  x = 0;
  y = 0;
  width = 0;
  height = 0;

  constructor(readonly index: number) {}

  get right(): number {
    return this.x + this.width;
  }

  get bottom(): number {
    return this.y + this.height;
  }

  clone(): Cell {
    return Object.assign(new Cell(this.index), this);
  }
}
