import { kept, type Stateful, type ViewState } from "app/model/StateEntity";
import { Items } from "store/api/item/Items";
import { ItemType } from "store/api/item/ItemType";
import type { TItem } from "store/api/item/TItem";
import type { SeriesPageState } from "store/detail/v2/common/SeriesPageState";
import { HeroImageView } from "store/detail/v2/view/HeroImageView";
import { ReflowContainer, setShown, showItem } from "store/detail/v2/view/ReflowContainer";
import { ItemDetailContentView } from "vantori/detail/v2/common/ItemDetailContentView";
import { RelatedItemsDetailContentView } from "vantori/detail/v2/common/RelatedItemsDetailContentView";
import { set } from "zcore/set";
import type { Changed } from "zui/core/Node";
import { Screen } from "zui/event/Screen";

/** An item's page, whether it is a screen or lies over one. */
export class ItemDetailView extends ReflowContainer implements Stateful {
  private readonly hero = this.addComponent(new HeroImageView());
  private readonly singleItemContent = this.addComponent(new ItemDetailContentView());
  private readonly relatedItemsContent = this.addComponent(new RelatedItemsDetailContentView());

  private record: ViewState = {};

  constructor() {
    super();
    set(this.layout, { spacingY: 0 });
    this.relatedItemsContent.changed.add(({ y, visible }: Changed<RelatedItemsDetailContentView>) => {
      if (y || visible) this.keepSeriesPlace();
    });
  }

  /** What the page's record holds. To be set before the item. */
  set state(state: ViewState) {
    this.record = this.relatedItemsContent.state = state;
  }

  saveState(state: ViewState): void {
    this.relatedItemsContent.saveState(state);
  }

  restoreState(state: ViewState): void {
    this.relatedItemsContent.restoreState(state);
  }

  override addedToStage(): void {
    super.addedToStage();
    Screen.resized.add(this.resized);
  }

  override removedFromStage(): void {
    Screen.resized.remove(this.resized);
    super.removedFromStage();
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.data || changed.height) this.keepSeriesPlace();
  }

  protected override updateData(item: TItem): void {
    const { hero, singleItemContent, relatedItemsContent } = this;
    const isSeries = item.type === ItemType.Show || item.type === ItemType.Season;
    const isSeason = item.type === ItemType.Season && Items.isNotNull(item.parent);
    showItem(hero, isSeason ? item.parent! : item);
    setShown(singleItemContent, item, !isSeries);
    setShown(relatedItemsContent, item, isSeries);
  }

  /** Another page of the same show begins no further down than this. */
  private keepSeriesPlace(): void {
    const { relatedItemsContent, record, container } = this;
    if (!relatedItemsContent.visible) return;
    kept<SeriesPageState>(record).maxSiblingScrollY = (container?.y ?? 0) + relatedItemsContent.y;
  }

  /** A phone that is turned shows other pictures. */
  private readonly resized = () => {
    if (this.data) this.updateData(this.data);
  };
}
