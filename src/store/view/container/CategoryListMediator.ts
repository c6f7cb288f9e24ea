import type { TDataRequest } from "app/model/TDataRequest";
import type { ServiceError } from "app/mvc/ServiceError";
import { CategoryType } from "store/api/category/CategoryType";
import type { TCategory } from "store/api/category/TCategory";
import { createPageRequests } from "store/api/category/CategoryPager";
import { CategoryMediatorBaseDefault } from "store/page/entry/CategoryMediatorBaseDefault";
import type { CategoryList } from "store/view/container/CategoryList";
import type { Slot } from "zsignal/Slot";

/** Loads what the tiles of a list lack, page after page, and the list anew when it has changed on the service. */
export abstract class CategoryListMediator<V extends CategoryList> extends CategoryMediatorBaseDefault<V> {
  /** Pages that have been answered: what they lack, the service doesn't have. */
  private readonly answered = new Set<number>();
  private filtering: Slot | null = null;

  override onRegister(): void {
    const { view, itemSessionModel } = this;
    this.wire<CategoryList>(view, { loadNewPage: (first, count) => this.loadNewPage(first, count) });
    this.mediate(itemSessionModel.updated.add((id) => this.itemSessionUpdated(id)));
    super.onRegister();
  }

  override onRemove(): void {
    this.filtering?.remove();
    super.onRemove();
  }

  override categoryLoadCompleted(category: TCategory, request?: TDataRequest<TCategory>): void {
    if (request) this.answered.add(request.page);
    this.view.failed = false;
    super.categoryLoadCompleted(category, request);
  }

  /** The rest would hardly fare better; it is asked for again with the next tiles. */
  override categoryLoadFailed(error: ServiceError, request: TDataRequest<TCategory>): void {
    this.categoryLoadQueue.remove(this);
    this.view.failed = true;
    this.view.withdraw();
    super.categoryLoadFailed(error, request);
  }

  protected override takeOn(category: TCategory | null): void {
    super.takeOn(category);
    this.view.failed = false;
    this.answered.clear();
    this.filtering?.remove();
    this.filtering = category?.filters.updated.add(() => this.reload()) ?? null;
  }

  protected override reload(): void {
    this.answered.clear();
    super.reload();
  }

  /** What is on its way already and still wanted goes on. */
  private loadNewPage(first: number, count: number): void {
    const { category, answered, view } = this;
    if (!category) return;
    if (!category.hasLoaded) {
      if (!view.busy) this.reload();
      return;
    }
    const requests = createPageRequests(category, first, count, this.pageSize);
    const open = requests.filter(({ page }) => !answered.has(page));
    view.busy = open.length > 0;
    this.categoryLoadQueue.replace(open, this);
  }

  /** An item's bookmark has changed, or with null any. */
  private itemSessionUpdated(id: string | null): void {
    const { category, itemSessionModel } = this;
    if (category?.type !== CategoryType.Bookmarks) return;
    const item = [...category.items].find((other) => other.id === id);
    if (id === null || (item && !itemSessionModel.isItemBookmarkPending(item))) this.reload();
  }
}
