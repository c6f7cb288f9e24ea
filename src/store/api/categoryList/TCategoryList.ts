import { TEntity } from "app/model/TEntity";
import { CategoryType } from "store/api/category/CategoryType";
import type { TCategory } from "store/api/category/TCategory";
import { ItemType } from "store/api/item/ItemType";
import { SelectableList } from "zdata/SelectableList";

/** A list of categories, such as all genres. */
export class TCategoryList extends TEntity {
  static readonly NULL = new TCategoryList(null, "NULL", "NULL");

  readonly categories = new SelectableList<TCategory>();
  type: CategoryType = CategoryType.Unknown;
  itemType: ItemType = ItemType.Unknown;
  /** An item may stand in several categories. */
  numUniqueItems: number | null = null;

  get numItems(): number {
    return this.categories.toArray().reduce((sum, category) => sum + category.numItems, 0);
  }

  /** Back to the first item of the first category, with the default filters. */
  reset(): void {
    if (this.categories.isEmpty()) return;
    this.categories.selectedIndex = 0;
    for (const category of this.categories) {
      if (category.items.isEmpty()) continue;
      category.items.selectedIndex = 0;
      category.resetFiltering();
    }
  }

  clear(): void {
    this.categories.clear();
  }
}
