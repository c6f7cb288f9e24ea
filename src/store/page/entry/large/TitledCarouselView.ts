import { CarouselEntryView } from "store/page/entry/CarouselEntryView";
import { PageEntryTitleDefault } from "store/page/entry/large/PageEntryTitleDefault";
import {
  DoubleRowBlockCarousel,
  DoubleRowTileCarousel,
  DoubleRowTileHeroCarousel,
  DoubleRowBlockHeroCarousel,
  SingleRowPosterHeroCarousel,
  SingleRowBlockCarousel,
  SingleRowPosterCarousel,
  SingleRowTileCarousel,
} from "store/page/entry/large/ShelfCarousel";
import { LinkButtonDefault } from "store/view/control/packshot/LinkButtonDefault";
import { TitleTextButtonDefault } from "store/view/control/packshot/TitleTextButtonDefault";
import type { PagedCarousel } from "store/view/container/PagedCarousel";

/** A shelf of a tablet's page. */
class TitledCarouselView extends CarouselEntryView {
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
export class PosterHeroCarouselView extends viewOf(() => new SingleRowPosterHeroCarousel()) {}
export class TileHeroCarouselView extends viewOf(() => new DoubleRowTileHeroCarousel()) {}
export class BlockHeroCarouselView extends viewOf(() => new DoubleRowBlockHeroCarousel()) {}
export class TextDoubleRowCarouselView extends viewOf(
  () => new DoubleRowTileCarousel(TitleTextButtonDefault),
) {}
export class TextSingleRowCarouselView extends viewOf(
  () => new SingleRowTileCarousel(TitleTextButtonDefault),
) {}
export class TextPosterCarouselView extends viewOf(() => new SingleRowPosterCarousel(LinkButtonDefault)) {}
export class SingleRowBlockCarouselView extends viewOf(() => new SingleRowBlockCarousel()) {}
