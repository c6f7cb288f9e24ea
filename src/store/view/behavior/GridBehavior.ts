import { dp } from "app/style/Styles";
import { forBuild } from "ztask/target/Param";
import { clamp } from "zcore/util/Floats";
import { Behavior } from "zui/core/Behavior";
import type { Changed } from "zui/core/Node";
import { observed } from "zui/core/observed";
import type { Display } from "zui/display/Display";
import { AlignX } from "zui/layout/AlignX";
import { Lib } from "zui/Lib";

const grid = forBuild({
  phone: { cellWidth: 80, spacing: 17, minCells: 2, maxCells: 5, margin: 40 },
  tablet: { cellWidth: 174, spacing: 16, minCells: 3, maxCells: 7, margin: 16 },
});

/** Finds out how many columns fit across the stage, and aligns its target with them. */
export class GridBehavior extends observed(Behavior, {
  /** 0 until the grid has been measured. */
  numColumns: 0,
}) {
  cellWidth = dp(grid.cellWidth);
  spacing = dp(grid.spacing);
  minCells = grid.minCells;
  maxCells = grid.maxCells;
  /** The least free space beside the grid. */
  margin = dp(grid.margin);
  /** The space on both sides of the cells, inside the grid. */
  padding = dp(8);
  /** Moves the target to the right. */
  offset = 0;
  /** Whether the target takes the grid's width, and its place. */
  resize = false;
  reposition = false;
  /** The edge of the grid that the target stands at: the left one or the right one. */
  align: AlignX = AlignX.left;
  /** The grid with its padding. */
  measuredWidth = 0;

  constructor(target: Display | null = null) {
    super();
    this.target = target;
  }

  alignTarget(): void {
    const { target, cellWidth, spacing, margin, padding, offset } = this;
    if (!this.enabled || !target) return;
    const { width } = Lib.display;
    // The last cell needs no space after it.
    const fitting = Math.floor((width - 2 * (margin + padding) + spacing) / (cellWidth + spacing));
    this.numColumns = clamp(fitting, this.minCells, this.maxCells);
    const cells = Math.max(0, Math.trunc(this.numColumns * (cellWidth + spacing) - spacing));
    this.measuredWidth = cells + 2 * padding;
    if (this.resize) target.width = this.measuredWidth - 2 * offset;
    if (!this.reposition) return;
    if (this.align === AlignX.center) throw new Error("Center align is not supported in GridBehavior");
    const left = Math.max(margin, Math.trunc((width - this.measuredWidth) / 2)) + offset;
    target.x = this.align === AlignX.left ? left : left + cells - target.width;
  }

  protected override add(): void {
    Lib.display.changed.add(this.stageChanged);
    this.alignTarget();
  }

  protected override remove(): void {
    Lib.display.changed.remove(this.stageChanged);
  }

  protected override update(changed: Changed<Display> & { components?: boolean }): void {
    if (changed.width || changed.parent || changed.components) this.alignTarget();
  }

  private readonly stageChanged = (changed: Changed<Display>) => {
    if (changed.width) this.alignTarget();
  };
}
