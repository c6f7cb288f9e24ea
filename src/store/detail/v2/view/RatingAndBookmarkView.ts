import { dp } from "app/style/Styles";
import { ProfileAction } from "store/api/account/profile/ProfileAction";
import { Items } from "store/api/item/Items";
import { TItem } from "store/api/item/TItem";
import { TAction } from "store/api/TAction";
import { BookmarkButton } from "store/detail/v2/view/BookmarkButton";
import type { Hideable } from "store/detail/v2/view/Hideable";
import { setShown } from "store/detail/v2/view/ReflowContainer";
import { personal } from "store/view/control/personal";
import { StarRatingButton } from "store/view/control/StarRatingButton";
import { set } from "zcore/set";
import { DataContainer } from "zui/core/DataContainer";

const HEIGHT = dp(40);

/** The item's stars, which take the user's own rating, and its bookmark. */
export class RatingAndBookmarkView extends personal(DataContainer) implements Hideable {
  declare data: TItem | null;
  private readonly rating = this.addComponent(new StarRatingButton());
  private readonly bookmark = this.addComponent(new BookmarkButton(), {
    x: this.rating.width + dp(20),
    width: 165,
    height: this.rating.height + 20,
  });

  constructor(private readonly showBookmark = true) {
    super();
    this.height = this.rating.height = HEIGHT; // the stars alone are too low for a finger
    this.rating.rated.add((rating) => this.bubble(TAction.as(ProfileAction.Rate(this.data!, rating))));
  }

  willDisplayForItem(item: TItem): boolean {
    return Items.hasSession(item);
  }

  protected override updateData(item: TItem): void {
    this.showItem(item);
  }

  protected override showProfile(): void {
    if (this.data) this.showItem(this.data);
  }

  private showItem(item: TItem): void {
    set(this.rating, {
      avgRating: item.averageUserRating ?? 0,
      userRating: Math.max(0, item.session?.userRating ?? 0),
    });
    setShown(this.bookmark, item, this.showBookmark && this.willDisplayForItem(item));
  }
}
