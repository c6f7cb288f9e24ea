import type { TCategory } from "store/api/category/TCategory";
import { ItemType } from "store/api/item/ItemType";
import { Pages } from "store/api/page/Pages";
import { TPage } from "store/api/page/TPage";
import { counted } from "zcore/util/Strings";
import { forBuild } from "ztask/target/Param";

const NONE = forBuild({ phone: "0 Items", tablet: "No Items Found" });

/** The category that a page shows, with the title and the count for its screen. */
export class PageCategory {
  category: TCategory | null = null;
  private shown = TPage.NULL;

  /** @param changed called when the title or the count may have changed */
  constructor(private readonly changed: () => void) {}

  get page(): TPage {
    return this.shown;
  }

  set page(page: TPage) {
    this.shown.parentFound.remove(this.changed);
    this.category?.loaded.remove(this.changed);
    this.shown = page;
    this.category = (Pages.lastCategoryEntry(page)?.data ?? null) as TCategory | null;
    this.category?.loaded.add(this.changed);
    page.parentFound.add(this.changed);
  }

  get title(): string {
    const { category, shown } = this;
    return shown.displayTitle || !category?.title ? shown.title : category.title;
  }

  /** The number of items, once it is known: "24 Episodes". */
  get count(): string {
    const { category, shown, isEmpty } = this;
    if (shown === TPage.NULL) return "";
    if (isEmpty) return NONE;
    const { hasLoaded, items, numItems, itemType } = category!;
    if (!hasLoaded) return "";
    // Recommendations for a film may be shows, too.
    const isMixed = [...items].some(({ type }) => type !== itemType && type !== ItemType.Unknown);
    const kind = isMixed || itemType === ItemType.Unknown ? "Item" : itemType.name;
    return counted(numItems, kind);
  }

  get isEmpty(): boolean {
    const { category } = this;
    return !category || (category.hasLoaded && category.items.isEmpty());
  }
}
