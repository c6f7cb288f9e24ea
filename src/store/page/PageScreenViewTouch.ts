import { kept, type ViewState } from "app/model/StateEntity";
import { dp } from "app/style/Styles";
import { TPage } from "store/api/page/TPage";
import type { TPageEntry } from "store/api/page/TPageEntry";
import type { PageEntryViewBase } from "store/page/entry/PageEntryViewBase";
import { entryViewOf } from "store/page/entryViews";
import { PageScreenViewBase } from "store/page/PageScreenViewBase";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import { ListCollection } from "zui/container/ListCollection";
import { ComponentPool } from "zui/core/ComponentPool";
import type { Changed } from "zui/core/Node";
import type { Cell } from "zui/layout/Cell";
import { Layout } from "zui/layout/Layout";

const { spacing, paddingBottom } = forBuild({
  phone: { spacing: dp(31), paddingBottom: dp(20) },
  tablet: { spacing: 0, paddingBottom: dp(40) },
});
const EMPTY_HEIGHT = dp(500);

interface RowsState {
  /** The saved state of each row. */
  rows: ReadonlyMap<TPageEntry, ViewState>;
}

/** A row without height, such as an empty shelf, has no gap below it. */
class RowsLayout extends Layout {
  protected override layoutNext(cell: Cell, previous: Cell): void {
    super.layoutNext(cell, previous);
    if (previous.height === 0) cell.y = previous.y;
  }
}

/** A page as its entries, one below the other. The layer scrolls it. */
export class PageScreenViewTouch extends PageScreenViewBase {
  protected readonly rows = this.createRows();

  constructor() {
    super();
    this.addComponent(this.rows, { left: 0, right: 0 });
    this.message.y = EMPTY_HEIGHT / 2;
    this.rows.whenChanged(["height", "y"], () => this.updateHeight());
  }

  override saveState(state: ViewState): void {
    super.saveState(state);
    const rows = this.entryViews().map((view) => {
      const left: ViewState = {};
      view.saveState(left);
      return [view.data!, left] as const;
    });
    kept<RowsState>(state).rows = new Map(rows);
  }

  override restoreState(state: ViewState): void {
    super.restoreState(state);
    const { rows } = kept<RowsState>(state);
    for (const view of this.entryViews()) {
      const left = rows?.get(view.data!);
      if (left) view.restoreState(left);
    }
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.enabled) this.rows.enabled = this.enabled;
  }

  protected override showPage(page: TPage): void {
    super.showPage(page);
    // A list in a single column fills the page without a gap at its end.
    const { type } = page.entries.isEmpty() ? {} : page.entries.last;
    const isColumn = type?.name === "Custom" && type.custom === "SingleColumnPackshot";
    set(this.rows.layout, isColumn ? { spacing: 0, paddingBottom: 0 } : { spacing, paddingBottom });
    if (this.rows.data !== page.entries) this.rows.data = page.entries;
    this.updateHeight();
  }

  protected updateHeight(): void {
    const { rows, data } = this;
    if (!data || data === TPage.NULL) return;
    this.height = data.entries.isEmpty() ? EMPTY_HEIGHT : rows.y + rows.height;
  }

  private createRows(): ListCollection {
    const rows = new ListCollection();
    const factory = new ComponentPool();
    factory.getComponentType = (entry) => entryViewOf((entry as TPageEntry).type);
    rows.scroller.enabled = false;
    return set(rows, { factory, layout: new RowsLayout(), resizeY: true });
  }

  private entryViews(): PageEntryViewBase[] {
    const { rows } = this;
    return Array.from({ length: rows.numComponents }, (_, i) => rows.getComponentAt(i) as PageEntryViewBase);
  }
}
