import { kept, type ViewState } from "app/model/StateEntity";
import { dp } from "app/style/Styles";
import { TPage } from "store/api/page/TPage";
import type { TPageEntry } from "store/api/page/TPageEntry";
import { LocaleStrings } from "store/api/util/LocaleStrings";
import type { PageEntryViewBase } from "store/page/entry/PageEntryViewBase";
import { entryViewOf } from "store/page/entryViews";
import { DataScreenView } from "store/view/screen/DataScreenView";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import { ListCollection } from "zui/container/ListCollection";
import { ComponentPool } from "zui/core/ComponentPool";
import type { Changed } from "zui/core/Node";
import type { Reusable } from "zui/core/Reusable";
import { Text } from "zui/display/Text";

const gaps = forBuild({
  phone: { spacing: 31, paddingBottom: 20 },
  tablet: { spacing: 0, paddingBottom: 40 },
});
const EMPTY_HEIGHT = 500;

/** What empty pages say that have more to say than that they are empty. */
const emptyTexts: Partial<Record<string, string>> = forBuild({
  phone: {},
  tablet: { "tablet-simulcasts": "empty-simulcasts", "tablet-expiring-soon": "empty-expiring-soon" },
});

interface RowsState {
  /** What each row has left behind. */
  rows: ReadonlyMap<TPageEntry, ViewState>;
}

/** A page as its entries, one below the other. The layer scrolls it. */
export class PageScreenViewTouch extends DataScreenView implements Reusable {
  protected readonly rows = this.createRows();
  protected readonly message = Texts.multilined(Texts.primary2(Texts.h1(new Text())));

  constructor() {
    super();
    this.top = this.bottom = null; // as high as its rows
    this.addComponent(this.rows, { left: 0, right: 0 });
    this.addChild(this.message, { left: dp(27), right: dp(27), y: dp(EMPTY_HEIGHT / 2), visible: false });
    this.rows.changed.add(({ height, y }: Changed<ListCollection>) => {
      if (height || y) this.updateHeight();
    });
  }

  override get data(): TPage | null {
    return super.data as TPage | null;
  }

  override set data(page: TPage | null) {
    const { data } = this;
    if (page === data) return;
    data?.entries.changed.remove(this.entriesChanged);
    super.data = page;
    this.rows.data = page?.entries ?? null;
    page?.entries.changed.add(this.entriesChanged);
    this.updateMessage();
  }

  override prepareForReuse(): void {
    this.data = TPage.NULL;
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

  /** What an empty page says. */
  protected get emptyText(): string {
    return LocaleStrings.get(emptyTexts[this.data?.id ?? ""] ?? "empty-single-category");
  }

  protected updateHeight(): void {
    const { rows, data } = this;
    if (!data || data === TPage.NULL) return;
    this.height = data.entries.isEmpty() ? dp(EMPTY_HEIGHT) : rows.y + rows.height;
  }

  private createRows(): ListCollection {
    const rows = new ListCollection();
    const factory = new ComponentPool();
    factory.getComponentType = (entry) => entryViewOf((entry as TPageEntry).type);
    rows.scroller.enabled = false;
    set(rows.layout, { spacing: dp(gaps.spacing), paddingBottom: dp(gaps.paddingBottom) });
    return set(rows, { factory, resizeY: true });
  }

  private entryViews(): PageEntryViewBase[] {
    const { rows } = this;
    return Array.from({ length: rows.numComponents }, (_, i) => rows.getComponentAt(i) as PageEntryViewBase);
  }

  private updateMessage(): void {
    const { data, message } = this;
    message.visible = data !== null && data !== TPage.NULL && data.entries.isEmpty();
    if (message.visible) message.value = this.emptyText;
    this.updateHeight();
  }

  /** The service may tell later that a list has nothing in it. */
  private readonly entriesChanged = () => this.updateMessage();
}
