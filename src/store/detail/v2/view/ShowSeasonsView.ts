import { kept, type Stateful, type ViewState } from "app/model/StateEntity";
import { dp } from "app/style/Styles";
import { TCategory } from "store/api/category/TCategory";
import { Items } from "store/api/item/Items";
import { ItemType } from "store/api/item/ItemType";
import type { TItem } from "store/api/item/TItem";
import { ImageResolver } from "store/api/util/ImageResolver";
import { CarouselSection } from "store/detail/v2/view/CarouselSection";
import type { Hideable } from "store/detail/v2/view/Hideable";
import { previewSizeOf } from "store/detail/v2/view/ItemPreviewImageView";
import { TITLES_HEIGHT, TitledItemImageView } from "store/detail/v2/view/TitledItemImageView";
import { createItemLayout, PagedCarousel } from "store/view/container/PagedCarousel";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";

const spacingX = forBuild({ phone: 8, tablet: dp(16) });

/** All seasons of a show, in a row. */
export class ShowSeasonsView extends CarouselSection implements Hideable, Stateful {
  declare data: TItem | null;

  constructor() {
    super("Seasons", new ShowSeasonsCarousel());
  }

  willDisplayForItem(item: TItem): boolean {
    return item.type === ItemType.Show && Items.hasChildren(item);
  }

  saveState(state: ViewState): void {
    this.carousel.saveState((kept<{ seasons: ViewState }>(state).seasons ??= {}));
  }

  restoreState(state: ViewState): void {
    this.carousel.restoreState(kept<{ seasons: ViewState }>(state).seasons ?? {});
  }

  protected override updateData(item: TItem): void {
    const { carousel } = this;
    const seasons = this.willDisplayForItem(item) ? item.childItems!.toArray() : [];
    // An unchanged row stays where the user has scrolled it.
    if (item === this.data && carousel.items?.length === seasons.length) return;
    const category = set(new TCategory(null, "", "Seasons"), { hasLoaded: true });
    category.items.addAll(seasons);
    carousel.data = category;
  }
}

class ShowSeasonsCarousel extends PagedCarousel {
  constructor() {
    const { width, height } = previewSizeOf(ImageResolver.getImageTypeForItemType(ItemType.Season));
    const cellHeight = height + TITLES_HEIGHT;
    super(TitledItemImageView, createItemLayout({ cellWidth: width, cellHeight, spacingX }));
    this.height = cellHeight;
    this.most = Infinity;
  }
}
