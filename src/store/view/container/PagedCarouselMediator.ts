import { CategoryListMediator } from "store/view/container/CategoryListMediator";
import type { PagedCarousel } from "store/view/container/PagedCarousel";

const PAGE_SIZE = 12;

export class PagedCarouselMediator extends CategoryListMediator<PagedCarousel> {
  protected override get pageSize(): number {
    const { categoryDataPageSize } = this.view;
    return categoryDataPageSize === -1 ? PAGE_SIZE : categoryDataPageSize;
  }
}
