import type { Stateful, ViewState } from "app/model/StateEntity";
import { Items } from "store/api/item/Items";
import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";
import { ItemSummaryViewList } from "store/detail/overlay/common/ItemSummaryViewList";
import { CastCrewView } from "store/detail/v2/view/CastCrewView";
import { ClassificationView } from "store/detail/v2/view/ClassificationView";
import { PortraitItemImageView } from "store/detail/v2/view/mobile/PortraitItemImageView";
import { RatingAndBookmarkView } from "store/detail/v2/view/RatingAndBookmarkView";
import { setShown, showItem } from "store/detail/v2/view/ReflowContainer";
import { SeasonTabsView } from "store/detail/v2/view/SeasonTabsView";
import { SeriesOffersView } from "store/detail/v2/view/SeriesOffersView";
import { ShowSeasonsView } from "store/detail/v2/view/ShowSeasonsView";
import { SynopsisView } from "store/detail/v2/view/SynopsisView";
import { setVisible } from "store/view/setVisible";
import { DetailContentView } from "vantori/detail/v2/common/ItemDetailContentView";
import { forBuild } from "ztask/target/Param";
import type { DataComponent } from "zui/core/DataComponent";

/** The page of a show, or of one of its seasons: the head is the show's, what is below it the season's. */
export class RelatedItemsDetailContentView extends DetailContentView implements Stateful {
  private readonly selector = this.controls.addComponent(new SeriesOffersView(), { left: 0, right: 0 });
  protected readonly seasons = new ShowSeasonsView();
  /** The parts that only the page of a show has. */
  protected readonly showParts: DataComponent[] = [this.description, this.seasons, this.castAndCrew];
  private readonly tabs = new SeasonTabsView();
  private readonly episodes = new ItemSummaryViewList(8);
  protected readonly seasonCast = new CastCrewView();
  /** The parts that a season's other tab shows in place of the episodes. */
  protected readonly seasonParts: DataComponent[] = [
    new SynopsisView(),
    ...forBuild({ phone: () => [new PortraitItemImageView()], tablet: () => [] })(),
    new RatingAndBookmarkView(false),
    new ClassificationView(),
    this.seasonCast,
  ];

  constructor() {
    super();
    this.addComponent(this.primaryDetails);
    this.addComponent(this.description);
    this.addSection(this.seasons);
    this.addSection(this.castAndCrew);
    this.addComponent(this.tabs);
    this.addComponent(this.episodes);
    for (const part of this.seasonParts)
      if (part === this.seasonCast) this.addSection(part);
      else this.addComponent(part);
    this.episodes.role = "tabpanel";
    this.tabs.tapped.add(() => this.showSeason(this.data!));
  }

  /** The state from the page's record. To be set before the item. */
  set state(state: ViewState) {
    this.tabs.state = this.episodes.state = state;
  }

  saveState(state: ViewState): void {
    this.seasons.saveState(state);
  }

  restoreState(state: ViewState): void {
    this.seasons.restoreState(state);
  }

  protected override updateData(item: TItem): void {
    const isSeason = item.type === ItemType.Season;
    const [show, season] = isSeason ? [TItem.NULL, item] : [item, TItem.NULL];
    const { image } = this.primaryDetails;
    this.primaryDetails.data = headOf(item);
    if (image.visible && image.willDisplayForItem(item)) image.data = item;
    const [description, ...others] = this.showParts.map((part) => () => showItem(part, show));
    this.showRest(item, [
      description!,
      ...(isSeason || item.childItems ? others : []),
      () => this.showSeason(season),
      // The copyright waits for the item's children, which show above it.
      ...(item.childItems ? [() => this.showCopyright(season)] : []),
    ]);
  }

  protected override showControls(item: TItem): void {
    super.showControls(headOf(item));
    showItem(this.selector, item);
    setShown(this.tabs, item, item.type === ItemType.Season);
  }

  private showSeason(season: TItem): void {
    const { episodesSelected } = this.tabs;
    setVisible(this.episodes, season !== TItem.NULL && episodesSelected);
    // While the other tab is open, the episodes' rows stay as they are.
    if (season === TItem.NULL || episodesSelected) this.episodes.data = season;
    const described = episodesSelected || Items.awaitsDescription(season) ? TItem.NULL : season;
    for (const part of this.seasonParts) showItem(part, described);
  }
}

/** The item in the page's head: for a season its show, or the season itself if the show is unknown. */
export function headOf(item: TItem): TItem {
  return item.type === ItemType.Season && Items.isNotNull(item.parent) ? item.parent : item;
}
