import { kept, type Stateful, type ViewState } from "app/model/StateEntity";
import { dp } from "app/style/Styles";
import { TCategory } from "store/api/category/TCategory";
import { Items } from "store/api/item/Items";
import { ItemType } from "store/api/item/ItemType";
import type { TItem } from "store/api/item/TItem";
import { ImageResolver } from "store/api/util/ImageResolver";
import type { Hideable } from "store/detail/v2/view/Hideable";
import { previewSizeOf } from "store/detail/v2/view/ItemPreviewImageView";
import { TITLES_HEIGHT, TitledItemImageView } from "store/detail/v2/view/TitledItemImageView";
import { createItemLayout, PagedCarousel } from "store/view/container/PagedCarousel";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import { DataContainer } from "zui/core/DataContainer";
import type { Changed } from "zui/core/Node";
import { Text } from "zui/display/Text";

const { bold, spacingX } = forBuild({
  phone: { bold: true, spacingX: 8 },
  tablet: { bold: false, spacingX: dp(16) },
});
const GAP = dp(20);

/** All seasons of a show, in a row. */
export class ShowSeasonsView extends DataContainer implements Hideable, Stateful {
  declare data: TItem | null;
  private readonly title = this.addChild(Texts.h3(new Text()), { value: "Seasons", bold, heading: 2 });
  private readonly carousel = this.addComponent(new ShowSeasonsCarousel(), { left: 0, right: 0 });

  constructor() {
    super();
    this.title.changed.add(({ height }: Changed<Text>) => {
      if (height) this.placeCarousel();
    });
    this.placeCarousel();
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
    // The same row goes on where the user has scrolled it.
    if (item === this.data && carousel.items?.length === seasons.length) return;
    const category = set(new TCategory(null, "", "Seasons"), { hasLoaded: true });
    category.items.addAll(seasons);
    carousel.data = category;
  }

  private placeCarousel(): void {
    const { title, carousel } = this;
    carousel.y = title.height + GAP;
    this.height = carousel.y + carousel.height;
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
