import { TEntity } from "app/model/TEntity";
import { CategoryType } from "store/api/category/CategoryType";
import { Filters } from "store/api/category/filter/Filters";
import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";
import { SelectableList } from "zdata/SelectableList";
import { VirtualList } from "zdata/VirtualList";
import { Signal1 } from "zsignal/Signal";

/** A named list of items, loaded page by page. */
export class TCategory extends TEntity {
  static readonly NULL = Object.assign(new TCategory(null, "NULL", "NULL"), { hasLoaded: true });

  /** Places that haven't been loaded hold `TItem.NULL`. */
  readonly virtualItems = new VirtualList<TItem>(TItem.NULL);
  readonly items = new SelectableList<TItem>(this.virtualItems);
  type: CategoryType = CategoryType.Unknown;
  itemType: ItemType = ItemType.Unknown;
  readonly filters = new Filters();
  description = "";
  longDescription = "";
  /** The first page has come. */
  hasLoaded = false;
  readonly loaded = new Signal1<TCategory>();

  private count: number | null = null;

  /** As the service counts them; null until it has, which is not the same as none. */
  get reportedNumItems(): number | null {
    return this.count;
  }

  /** As the service counts them, or else those that are held. */
  get numItems(): number {
    return this.count ?? this.items.size;
  }

  set numItems(count: number | null) {
    this.count = count;
  }

  /** Back to the default filters; what was loaded under others is dropped. */
  resetFiltering(): void {
    if (this.filters.active) {
      this.items.clear();
      this.virtualItems.clear();
      this.hasLoaded = false;
    }
    this.filters.reset();
  }
}
