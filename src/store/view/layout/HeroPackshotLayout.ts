import { LayoutBase, type Size } from "store/view/layout/LayoutBase";
import { set } from "zcore/set";
import type { Display } from "zui/display/Display";

/** A row that may begin with one large cell; behind it, equal cells fill column after column. */
export class HeroPackshotLayout extends LayoutBase {
  /** Whether the first child is the large one. */
  hasHero = true;
  /** Whether the large child takes the large cell's size. */
  resizeHero = true;
  heroCellWidth = 470;
  heroCellHeight = 705;
  numRows = 2;

  constructor() {
    super();
    this.vertical = false;
    this.spacingX = 10;
    this.spacingY = 11;
  }

  override countWithin(width: number): number {
    const left = width - this.paddingLeft - this.heroStep;
    return (this.hasHero ? 1 : 0) + this.numRows * Math.ceil(Math.max(0, left) / this.step);
  }

  protected override measureContentSize(): Size {
    const count = this.target?.numChildren ?? 0;
    const columns = Math.ceil((this.hasHero ? count - 1 : count) / this.numRows);
    return {
      width: count === 0 ? 0 : this.heroStep + columns * this.step - this.spacingX,
      height: (this.hasHero ? this.heroCellHeight : this.cellHeight) ?? 0,
    };
  }

  protected override place(child: Display, index: number): void {
    const { hasHero, numRows, cellWidth, cellHeight, heroCellWidth, heroCellHeight } = this;
    if (hasHero && index === 0) {
      set(child, { x: this.paddingLeft, y: this.paddingTop });
      if (this.resizeHero) set(child, { width: heroCellWidth, height: heroCellHeight });
      return;
    }
    const cell = hasHero ? index - 1 : index;
    const row = cell % numRows;
    child.x = this.paddingLeft + this.heroStep + Math.floor(cell / numRows) * this.step;
    child.y = this.paddingTop + row * (cellHeight ?? 0) + (row > 0 ? this.spacingY : 0);
    child.width = cellWidth ?? child.width;
    child.height = cellHeight ?? child.height;
  }

  /** A page that would cut into the large cell begins behind it. */
  protected override pageStart(x: number): number {
    const heroEnd = this.paddingLeft + this.heroCellWidth;
    const cutsHero = this.hasHero && x > 0 && x < heroEnd;
    return cutsHero ? heroEnd + Math.round(this.spacingX / 2) : super.pageStart(x);
  }

  private get heroStep(): number {
    return this.hasHero ? this.heroCellWidth + this.spacingX : 0;
  }

  protected override get step(): number {
    return (this.cellWidth ?? 0) + this.spacingX;
  }
}
