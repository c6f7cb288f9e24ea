import { ItemSession } from "store/api/account/profile/ItemSession";
import { BookmarkItem, RateItem } from "store/api/account/profile/ItemSessionRequests";
import { ProfileAction } from "store/api/account/profile/ProfileAction";
import { ActionHandlerBase } from "store/api/app/action/ActionHandlerBase";
import { need } from "zinject/need";

/** Changes a profile's bookmark or rating of an item, one change at a time. */
export class ProfileActionHandler extends ActionHandlerBase<typeof ProfileAction> {
  private readonly bookmarkItem = need(BookmarkItem);
  private readonly rateItem = need(RateItem);

  constructor() {
    super(ProfileAction);
  }

  protected process(action: ProfileAction): void {
    const { item } = action;
    const { session } = item;
    if (!session) return;
    if (action.name === "Bookmark" && !session.isBookmarkPending) this.bookmarkItem.dispatch(item);
    if (action.name === "Rate" && session.userRating !== ItemSession.RATING_PENDING)
      this.rateItem.dispatch(item, action.rating);
  }
}
