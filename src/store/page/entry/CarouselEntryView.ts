import type { ViewState } from "app/model/StateEntity";
import type { TCategory } from "store/api/category/TCategory";
import type { TPageEntry } from "store/api/page/TPageEntry";
import type { EntryTitle } from "store/page/entry/EntryTitle";
import { PageEntryViewBase } from "store/page/entry/PageEntryViewBase";
import type { PagedCarousel } from "store/view/container/PagedCarousel";

/** A list as a row of tiles below its title. The row's own mediator loads it. */
export abstract class CarouselEntryView extends PageEntryViewBase {
  constructor(
    protected readonly title: EntryTitle,
    protected readonly carousel: PagedCarousel,
  ) {
    super();
    this.left = this.right = 0;
    this.addComponent(title, { left: 0, right: 0 });
    this.addComponent(carousel, { left: 0, right: 0 });
  }

  override prepareForReuse(): void {
    super.prepareForReuse();
    this.title.prepareForReuse();
    this.carousel.prepareForReuse();
  }

  override saveState(state: ViewState): void {
    this.carousel.saveState(state);
  }

  override restoreState(state: ViewState): void {
    this.carousel.restoreState(state);
  }

  protected override updateData(entry: TPageEntry): void {
    this.title.data = entry;
    this.carousel.data = entry.data as TCategory;
  }
}
