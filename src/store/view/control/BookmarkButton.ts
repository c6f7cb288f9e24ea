import { ProfileAction } from "store/api/account/profile/ProfileAction";
import type { TItem } from "store/api/item/TItem";
import { ItemFollower } from "store/view/control/ItemFollower";
import { ToggleDataButton } from "store/view/control/ToggleDataButton";
import { isOf } from "zcore/Enum";
import type { Changed } from "zui/core/Node";

/**
 * Says whether an item is bookmarked. Its data is the action that changes that; whoever holds the button raises it.
 * From the tap until the service has answered the button is busy.
 */
export class BookmarkButtonBase extends ToggleDataButton {
  declare data: ProfileAction | null;
  private readonly follower = new ItemFollower(() => this.showItem());

  constructor(private readonly partURI: string) {
    super();
    this.ariaLabel = "Bookmark";
    this.setURI("theme.png", partURI);
  }

  override addedToStage(): void {
    super.addedToStage();
    this.showItem();
  }

  override removedFromStage(): void {
    this.follower.follow(null);
    super.removedFromStage();
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.data) this.showItem();
  }

  protected override toggleState(): void {
    this.checked = null;
  }

  protected override drawDefault(): void {
    this.drawPart(this.checked ? "-selected" : "");
  }

  protected override drawPressed(): void {
    this.drawPart(this.checked ? "-selected-down" : "-down");
  }

  protected override drawPending(): void {
    this.drawPart("-busy");
  }

  protected drawPart(ending: string): void {
    const part = this.partURI + ending;
    if (part !== this.assetPartID) this.setPart(part);
  }

  private showItem(): void {
    if (!this.root) return;
    const item = itemOf(this.data);
    this.follower.follow(item);
    if (item?.session) this.checked = item.session.isBookmarked;
  }
}

/** For an item's own page. */
export class BookmarkButton extends BookmarkButtonBase {
  constructor() {
    super("bookmark-icon");
  }
}

/** For tiles. */
export class BookmarkButtonSmall extends BookmarkButtonBase {
  constructor() {
    super("bookmark-icon-small");
  }
}

function itemOf(action: ProfileAction | null): TItem | null {
  return isOf(ProfileAction, action) && action.name === "Bookmark" ? action.item : null;
}
