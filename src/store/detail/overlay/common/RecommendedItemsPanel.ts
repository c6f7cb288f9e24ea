import { kept, type Stateful, type ViewState } from "app/model/StateEntity";
import { dp } from "app/style/Styles";
import { CategoryType } from "store/api/category/CategoryType";
import { TCategory } from "store/api/category/TCategory";
import { Items } from "store/api/item/Items";
import type { TItem } from "store/api/item/TItem";
import { RecommendedItemsCarousel } from "store/detail/overlay/common/RecommendedItemsCarousel";
import { RecommendedItemsCarouselMobile } from "store/detail/v2/screen/mobile/RecommendedItemsCarouselMobile";
import { addKeylineHorizontal } from "store/style/Rectangles";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import { DataContainer } from "zui/core/DataContainer";
import { Color } from "zui/display/Color";
import { Text } from "zui/display/Text";

interface RecommendedState {
  recommended: TCategory;
  recommendedRow: ViewState;
}

const { createRow, titleStyle, bold, fill, margin, gap } = forBuild({
  phone: {
    createRow: () => new RecommendedItemsCarouselMobile(),
    titleStyle: Texts.h3,
    bold: true,
    fill: null,
    margin: dp(16),
    gap: 0,
  },
  tablet: {
    createRow: () => new RecommendedItemsCarousel(),
    titleStyle: Texts.h2_3,
    bold: false,
    fill: new Color(0xe6e6e6),
    margin: dp(24),
    gap: dp(24),
  },
});

/** Ends an item's page with others like it, in a store that recommends them. */
export class RecommendedItemsPanel extends DataContainer implements Stateful {
  declare data: TItem | null;
  /** Keeps what was recommended. To be set before the item. */
  state: ViewState = {};
  private readonly carousel = this.addComponent(createRow(), { left: 0, right: 0 });
  private readonly title = this.addChild(titleStyle(new Text()), {
    value: "More Like This",
    x: margin,
    y: margin,
    bold,
    heading: 2,
  });

  constructor() {
    super();
    this.fill = fill;
    addKeylineHorizontal(this);
    for (const part of [this.title, this.carousel]) part.whenChanged(["height"], () => this.arrange());
    this.arrange();
  }

  saveState(state: ViewState): void {
    this.carousel.saveState((kept<RecommendedState>(state).recommendedRow ??= {}));
  }

  restoreState(state: ViewState): void {
    this.carousel.restoreState(kept<RecommendedState>(state).recommendedRow ?? {});
  }

  protected override updateData(item: TItem): void {
    const { carousel } = this;
    if (Items.isNull(item)) {
      carousel.data = null;
      return;
    }
    carousel.suit(item.type);
    carousel.data = kept<RecommendedState>(this.state).recommended ??= createCategory(item);
  }

  private arrange(): void {
    const { title, carousel } = this;
    carousel.y = title.y + title.height + gap;
    this.height = carousel.y + carousel.height + margin;
  }
}

function createCategory({ native, id, type }: TItem): TCategory {
  return set(new TCategory(native, id, "More Like This"), { type: CategoryType.ItemRecs, itemType: type });
}
