import { dp } from "app/style/Styles";
import { ProfileAction } from "store/api/account/profile/ProfileAction";
import type { TItem } from "store/api/item/TItem";
import { TAction } from "store/api/TAction";
import { BookmarkButtonSmall, nameBookmark } from "store/view/control/BookmarkButton";
import { type DataButton, isTap } from "zui/control/DataButton";
import type { DataComponent } from "zui/core/DataComponent";
import { Node } from "zui/core/Node";

/**
 * The bookmark in the corner of a tile. Few of hundreds are ever used: a page element that looks like the button
 * stands in for it, until the stand-in is pressed or the item is bookmarked.
 */
export class TileBookmark {
  /** The button, once it is needed. */
  button: DataButton | null = null;
  private item: TItem | null = null;
  private standIn: HTMLElement | null = null;

  constructor(private readonly tile: DataComponent) {}

  /** Shows the item's bookmark; null stands for an item that can't have one. */
  show(item: TItem | null): void {
    this.item = item;
    const { button } = this;
    if (item) this.standIn ??= this.tile.element.appendChild(createStandIn());
    if (this.standIn) {
      this.standIn.hidden = !item || button !== null;
      this.standIn.ariaLabel = nameBookmark(item);
    }
    if (!button) return;
    button.visible = item !== null;
    button.data = item && ProfileAction.Bookmark(item);
  }

  /** Makes the button if the profile has bookmarked the item. */
  update(): void {
    const session = this.item?.session;
    if (session && session.isBookmarked !== false) this.makeButton();
  }

  makeButton(): DataButton {
    if (this.button) return this.button;
    const { tile } = this;
    const button = (this.button = new VantoriBookmarkButton());
    button.actioned.add(() => tile.bubble(TAction.as(button.data!)));
    // Placed at once: a finger may be on it.
    const x = tile.width - button.width;
    const y = tile.height - button.height;
    tile.addChild(button, { x, y, right: 0, bottom: 0 });
    this.show(this.item);
    return button;
  }

  /** Whether that point of the tile is on the stand-in. */
  isStandInAt(x: number, y: number): boolean {
    const { standIn } = this;
    return standIn !== null && !standIn.hidden && x >= standIn.offsetLeft && y >= standIn.offsetTop;
  }

  /** Has the button answer when a keyboard or a screen reader presses the stand-in. */
  handleEvent(event: MouseEvent | KeyboardEvent): void {
    if (event.target !== this.standIn || !isTap(event)) return;
    event.preventDefault();
    const { element } = this.makeButton();
    Node.validator.validate(); // it shows its state before it is pressed
    element.focus();
    element.click();
  }
}

let model: HTMLElement | null = null;

function createStandIn(): HTMLElement {
  if (!model) {
    const button = new VantoriBookmarkButton();
    button.validate();
    model = button.element;
    model.style.inset = "auto 0 0 auto";
  }
  return model.cloneNode() as HTMLElement;
}

/** A ribbon in the corner once the item is bookmarked. */
class VantoriBookmarkButton extends BookmarkButtonSmall {
  protected override drawPart(ending: string): void {
    const isChecked = ending.startsWith("-selected");
    if (isChecked) this.setPart("bookmark-badge-icon");
    else super.drawPart(ending);
    this.right = this.bottom = isChecked ? dp(5) : 0;
  }
}
