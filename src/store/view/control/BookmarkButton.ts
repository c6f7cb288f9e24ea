import { ProfileAction } from "store/api/account/profile/ProfileAction";
import type { TItem } from "store/api/item/TItem";
import { personal } from "store/view/control/personal";
import { ToggleDataButton } from "store/view/control/ToggleDataButton";
import { isOf } from "zcore/Enum";
import type { Changed } from "zui/core/Node";

/**
 * Shows whether an item is bookmarked. The button's data is the action that changes that, which its owner triggers.
 * From the tap until the service has answered, the button is busy.
 */
export class BookmarkButtonBase extends personal(ToggleDataButton) {
  declare data: ProfileAction | null;

  constructor(private readonly partURI: string) {
    super();
    this.setURI("theme.png", partURI);
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (!changed.data) return;
    this.ariaLabel = nameBookmark(this.item);
    this.showProfile();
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

  protected override get item(): TItem | null {
    const { data } = this;
    return isOf(ProfileAction, data) && data.name === "Bookmark" ? data.item : null;
  }

  protected override showProfile(): void {
    const { session } = this.item ?? {};
    if (session) this.checked = session.isBookmarked;
  }
}

/** What a screen reader calls the item's bookmark. */
export function nameBookmark(item: TItem | null): string {
  return item ? `Bookmark ${item.title}` : "Bookmark";
}

/** The bookmark button of an item's page. */
export class BookmarkButton extends BookmarkButtonBase {
  constructor() {
    super("bookmark-icon");
  }
}

/** The bookmark button of a tile. */
export class BookmarkButtonSmall extends BookmarkButtonBase {
  constructor() {
    super("bookmark-icon-small");
  }
}
