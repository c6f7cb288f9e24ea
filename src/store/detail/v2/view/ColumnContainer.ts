import { VisibleChildrenVerticalLayout } from "store/detail/v2/behaviour/VisibleChildrenVerticalLayout";
import { DataContainer } from "zui/core/DataContainer";
import type { Changed } from "zui/core/Node";
import { Display } from "zui/display/Display";

/** A column of what is visible. */
export class Column extends Display {
  private readonly column = new VisibleChildrenVerticalLayout();

  constructor() {
    super();
    this.layout = this.column;
    this.resizeY = true;
  }

  set spacing(spacing: number) {
    this.column.spacingY = spacing;
  }

  protected override childChange(child: Display, changed: Changed<Display>): void {
    if (changed.visible) {
      child.setLaidOut(child.visible);
      this.column.childShown();
    }
    super.childChange(child, changed);
  }
}

/** Stacks its components, and is as high as those that are visible. */
export class ColumnContainer extends DataContainer {
  constructor() {
    super();
    this.layout = this.components.layout as VisibleChildrenVerticalLayout;
    this.resizeY = true;
  }

  protected override createContent(): Display {
    return new Column();
  }
}
