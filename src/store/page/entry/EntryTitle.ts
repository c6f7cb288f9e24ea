import { TCategory } from "store/api/category/TCategory";
import type { TPageEntry } from "store/api/page/TPageEntry";
import type { ViewAllTitleButton } from "store/page/entry/ViewAllTitleButton";
import { DataContainer } from "zui/core/DataContainer";
import type { Changed } from "zui/core/Node";

/** The line above a row of tiles: what it is called, and the way to the whole list. */
export abstract class EntryTitle extends DataContainer {
  declare data: TPageEntry | null;
  private category: TCategory | null = null;

  constructor(protected readonly viewAllButton: ViewAllTitleButton) {
    super();
    this.addComponent(viewAllButton);
  }

  prepareForReuse(): void {
    this.listenTo(null);
    this.data = null;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (!changed.data) return;
    const { data, category, viewAllButton } = this;
    const named = data?.displayTitle || !category ? data : category;
    const title = named?.title ?? "";
    this.showTitle(title.toUpperCase());
    viewAllButton.data = data;
    viewAllButton.update(title);
  }

  protected abstract showTitle(title: string): void;

  protected override updateData(entry: TPageEntry): void {
    this.listenTo(entry.data instanceof TCategory ? entry.data : null);
  }

  private listenTo(category: TCategory | null): void {
    this.category?.items.changed.remove(this.categoryChanged);
    this.category?.loaded.remove(this.categoryChanged);
    this.category = category;
    category?.items.changed.add(this.categoryChanged);
    category?.loaded.add(this.categoryChanged);
  }

  /** The service tells a list's name and length along with its first entries. */
  private readonly categoryChanged = () => this.invalidateProperty("data");
}
