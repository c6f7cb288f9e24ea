import { dp } from "app/style/Styles";
import { ProfileAction } from "store/api/account/profile/ProfileAction";
import { Items } from "store/api/item/Items";
import { ItemType } from "store/api/item/ItemType";
import { ImageType } from "store/api/util/ImageType";
import { TAction } from "store/api/TAction";
import { BookmarkButtonSmall } from "store/view/control/BookmarkButton";
import { ItemFollower } from "store/view/control/ItemFollower";
import { PackshotButtonBase } from "store/view/control/packshot/PackshotButtonBase";
import { footerBackground, PackshotFooterView } from "store/view/control/packshot/PackshotFooterView";
import { forBuild } from "ztask/target/Param";
import type { Changed } from "zui/core/Node";
import { AssetDisplay } from "zui/display/AssetDisplay";
import type { Touch } from "zui/event/Touch";

const footerHeight = forBuild({
  phone: { poster: dp(20), tile: dp(20) },
  tablet: { poster: dp(29), tile: dp(36) },
});
const hasFooterView = forBuild({ phone: false, tablet: true });
const RESUME_SIZE = 40;

/**
 * The tile of an item: its picture, a footer, a bookmark, and a badge where the user has begun to watch.
 * There are hundreds: what an item doesn't need isn't made.
 */
export class VantoriPackshotButton extends PackshotButtonBase {
  private footer: PackshotFooterView | null = null;
  private background = "";
  private bookmarkButton: VantoriBookmarkButton | null = null;
  private resumeIcon: AssetDisplay | null = null;
  private readonly follower = new ItemFollower(() => this.updateResumeIcon());

  constructor() {
    super();
    this.role = "link"; // a button could hold none
  }

  protected override get styleClass(): string {
    return "view packshot";
  }

  override addedToStage(): void {
    super.addedToStage();
    this.follower.follow(this.data);
    if (this.valid) this.updateResumeIcon();
  }

  override removedFromStage(): void {
    this.follower.follow(null);
    super.removedFromStage();
  }

  /** A finger on the bookmark doesn't press the tile. */
  override touchStart(touch: Touch): void {
    if (touch.target === this.bookmarkButton) this.parent?.touchStart(touch);
    else super.touchStart(touch);
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.enabled && this.bookmarkButton) this.bookmarkButton.enabled = this.enabled;
    if (!changed.data) return;
    this.ariaLabel = this.data?.title ?? null;
    if (this.root) this.follower.follow(this.data);
  }

  protected override showItem(): void {
    this.updateFooter();
    this.updateBookmark();
    super.showItem();
    this.updateResumeIcon();
  }

  protected override get pictureHeight(): number {
    return this.height - (this.isFramed ? this.footerHeight : 0);
  }

  /** Whether the shape and the item leave room for more than the picture. */
  private get isFramed(): boolean {
    const { data, shape } = this;
    return Items.isNotNull(data) && data.type !== ItemType.Link && shape !== ImageType.Block4x3;
  }

  private get footerHeight(): number {
    return this.shape === ImageType.Poster2x3 ? footerHeight.poster : footerHeight.tile;
  }

  private updateFooter(): void {
    const { data, isFramed, width, footerHeight } = this;
    if (!hasFooterView) {
      this.element.classList.toggle("packshot-footer", isFramed);
      this.drawBackground(isFramed ? footerBackground(data!, footerHeight) : "");
      return;
    }
    if (isFramed) this.footer ??= this.addChild(new PackshotFooterView(), { bottom: 0 });
    if (!this.footer) return;
    this.footer.visible = isFramed;
    this.footer.width = width;
    if (isFramed) this.footer.show(data!, footerHeight);
  }

  private drawBackground(background: string): void {
    if (background === this.background) return;
    this.background = this.element.style.background = background;
  }

  private updateBookmark(): void {
    const { data, isFramed } = this;
    if (isFramed && !this.bookmarkButton) {
      const button = (this.bookmarkButton = this.addChild(new VantoriBookmarkButton(), {
        right: 0,
        bottom: 0,
      }));
      button.actioned.add(() => this.bubble(TAction.as(button.data!)));
    }
    if (!this.bookmarkButton) return;
    this.bookmarkButton.visible = isFramed;
    this.bookmarkButton.data = isFramed ? ProfileAction.Bookmark(data!) : null;
  }

  private updateResumeIcon(): void {
    const { data, width, pictureHeight } = this;
    const hasBegun = Items.hasResumePosition(data);
    if (hasBegun && !this.resumeIcon) {
      this.resumeIcon = this.addChild(new AssetDisplay("badge-resume.png"), { enabled: false });
      this.resumeIcon.scaleX = this.resumeIcon.scaleY = RESUME_SIZE / this.resumeIcon.width;
    }
    if (!this.resumeIcon) return;
    this.resumeIcon.visible = hasBegun;
    this.resumeIcon.x = width - RESUME_SIZE;
    this.resumeIcon.y = pictureHeight - RESUME_SIZE;
  }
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
