import { TEntity } from "app/model/TEntity";
import { CategoryType } from "store/api/category/CategoryType";
import { Filters } from "store/api/category/filter/Filters";
import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";
import { TLink } from "store/api/item/TLink";
import { set } from "zcore/set";
import { SelectableList } from "zdata/SelectableList";
import { VirtualList } from "zdata/VirtualList";
import { Signal1 } from "zsignal/Signal";

/** A named list of items, loaded page by page. */
export class TCategory extends TEntity {
  static readonly NULL = set(new TCategory(null, "NULL", "NULL"), { hasLoaded: true });

  /** Places that haven't been loaded hold `TItem.NULL`. */
  readonly virtualItems = new VirtualList<TItem>(TItem.NULL);
  readonly items = new SelectableList<TItem>(this.virtualItems);
  type: CategoryType = CategoryType.Unknown;
  itemType: ItemType = ItemType.Unknown;
  readonly filters = new Filters();
  description = "";
  longDescription = "";
  readonly loaded = new Signal1<TCategory>();
  /** The positions, in the service's list, of entries without an item, which `items` leaves out; ascending. */
  missing: readonly number[] = [];
  /** When the first page came, in milliseconds. */
  loadedAt = 0;

  private isLoaded = false;
  private count: number | null = null;

  /** Whether the first page has been loaded. */
  get hasLoaded(): boolean {
    return this.isLoaded;
  }

  set hasLoaded(loaded: boolean) {
    if (loaded && !this.isLoaded) this.loadedAt = performance.now();
    this.isLoaded = loaded;
  }

  /** The number of items that the service reports; null, not 0, before its first report. */
  get reportedNumItems(): number | null {
    return this.count;
  }

  /** The number of items that the service reports, or else of those that are held. */
  get numItems(): number {
    return this.count ?? this.items.size;
  }

  set numItems(count: number | null) {
    this.count = count;
  }

  /** The place in `items` where the service's list begins: 1 after a link that the app has put in front, or else 0. */
  get start(): number {
    const first = this.items.isEmpty() ? null : this.items.first;
    return first instanceof TLink && first.local ? 1 : 0;
  }

  /** Whether the item at a place in `items` has been loaded. */
  holds(place: number): boolean {
    return place < this.items.length && this.items.get(place) !== TItem.NULL;
  }

  /** The place in `items` that an entry of the service's list has, or will have. */
  placeOf(entry: number): number {
    return this.start + entry - this.missing.filter((other) => other < entry).length;
  }

  /** The entry of the service's list that belongs at a place in `items`, from `start` on. */
  entryAt(place: number): number {
    let entry = place - this.start;
    for (const other of this.missing) if (other <= entry) entry++;
    return entry;
  }

  /** Back to the default filters; what was loaded under others is dropped. */
  resetFiltering(): void {
    if (this.filters.active) {
      this.items.clear();
      this.missing = [];
      this.hasLoaded = false;
    }
    this.filters.reset();
  }
}
