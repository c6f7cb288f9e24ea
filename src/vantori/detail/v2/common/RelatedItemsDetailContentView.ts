import { Items } from "store/api/item/Items";
import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";
import { CastCrewView } from "store/detail/v2/view/CastCrewView";
import { ClassificationView } from "store/detail/v2/view/ClassificationView";
import { RatingAndBookmarkView } from "store/detail/v2/view/RatingAndBookmarkView";
import { showItem } from "store/detail/v2/view/ReflowContainer";
import { SynopsisView } from "store/detail/v2/view/SynopsisView";
import { DetailContentView } from "vantori/detail/v2/common/ItemDetailContentView";

/** The page of a show, or of one of its seasons: the head is the show's, what is below it the season's. */
export class RelatedItemsDetailContentView extends DetailContentView {
  /** What only the page of a show has. */
  private readonly showParts = [this.description, this.castAndCrew];
  /** What only the page of a season has. */
  private readonly seasonParts = [
    new SynopsisView(),
    new RatingAndBookmarkView(false),
    new ClassificationView(),
    new CastCrewView(),
  ] as const;

  constructor() {
    super();
    this.addComponent(this.primaryDetails);
    this.addComponent(this.description);
    this.addSection(this.castAndCrew);
    const [synopsis, rating, classification, castAndCrew] = this.seasonParts;
    this.addComponent(synopsis);
    this.addComponent(rating);
    this.addComponent(classification);
    this.addSection(castAndCrew);
  }

  protected override updateData(item: TItem): void {
    const isSeason = item.type === ItemType.Season;
    const season = isSeason ? item : TItem.NULL;
    // A season whose show can't be had stands for itself.
    const show = isSeason && Items.isNotNull(item.parent) ? item.parent : item;
    this.primaryDetails.data = show;
    for (const part of this.showParts) showItem(part, isSeason ? TItem.NULL : item);
    for (const part of this.seasonParts) showItem(part, season);
    this.showCopyright(season);
  }
}
