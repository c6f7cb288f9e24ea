import { CarouselEntryView } from "store/page/entry/CarouselEntryView";
import { PageEntryTitleDefault } from "store/page/entry/large/PageEntryTitleDefault";
import {
  DoubleRowBlockCarousel,
  DoubleRowTileCarousel,
  SingleRowBlockCarousel,
  SingleRowPosterCarousel,
  SingleRowTileCarousel,
} from "store/page/entry/large/ShelfCarousel";
import type { PagedCarousel } from "store/view/container/PagedCarousel";

/** A shelf of a tablet's page. */
export class TitledCarouselView extends CarouselEntryView {
  constructor(carousel: PagedCarousel) {
    super(new PageEntryTitleDefault(carousel), carousel);
    carousel.top = this.title.height;
    this.height = carousel.top + carousel.height;
  }
}

const viewOf = (create: () => PagedCarousel) =>
  class extends TitledCarouselView {
    constructor() {
      super(create());
    }
  };

export class PosterCarouselView extends viewOf(() => new SingleRowPosterCarousel()) {}
export class TileCarouselView extends viewOf(() => new DoubleRowTileCarousel()) {}
export class SingleRowTileCarouselView extends viewOf(() => new SingleRowTileCarousel()) {}
export class BlockCarouselView extends viewOf(() => new DoubleRowBlockCarousel()) {}
export class SingleRowBlockCarouselView extends viewOf(() => new SingleRowBlockCarousel()) {}
