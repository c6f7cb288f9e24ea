import { dp } from "app/style/Styles";
import { Items } from "store/api/item/Items";
import { ItemType } from "store/api/item/ItemType";
import { ImageType } from "store/api/util/ImageType";
import { personal } from "store/view/control/personal";
import { PackshotButtonBase } from "store/view/control/packshot/PackshotButtonBase";
import { footerBackground, PackshotFooterView } from "store/view/control/packshot/PackshotFooterView";
import { forBuild } from "ztask/target/Param";
import { TileBookmark } from "vantori/view/control/packshot/TileBookmark";
import type { Changed } from "zui/core/Node";
import { AssetDisplay } from "zui/display/AssetDisplay";
import type { Display } from "zui/display/Display";
import type { Touch } from "zui/event/Touch";

const footerHeight = forBuild({
  phone: { poster: dp(20), tile: dp(20) },
  tablet: { poster: dp(29), tile: dp(36) },
});
const hasFooterView = forBuild({ phone: false, tablet: true });
const RESUME_SIZE = 40;

/**
 * The tile of grids, and of a tablet's rows: an item's picture, a footer, a bookmark, and a badge where the user has
 * begun to watch.
 *
 * A page may have hundreds of tiles, so parts that an item doesn't need aren't made.
 */
export class VantoriPackshotButton extends personal(PackshotButtonBase) {
  private footer: PackshotFooterView | null = null;
  private background = "";
  private readonly bookmark = new TileBookmark(this);
  private resumeIcon: AssetDisplay | null = null;

  constructor() {
    super();
    this.role = "link"; // a button can't contain the bookmark's button
  }

  protected override get styleClass(): string {
    return "view packshot";
  }

  override getDisplayUnder(x: number, y: number): Display | null {
    const under = super.getDisplayUnder(x, y);
    return under && this.bookmark.isStandInAt(x, y) ? this.bookmark.makeButton() : under;
  }

  /** A finger on the bookmark doesn't press the tile. */
  override touchStart(touch: Touch): void {
    if (touch.target && touch.target === this.bookmark.button) this.parent?.touchStart(touch);
    else super.touchStart(touch);
  }

  override handleEvent(event: MouseEvent | KeyboardEvent): void {
    this.bookmark.handleEvent(event);
    super.handleEvent(event);
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.data) this.ariaLabel = this.data?.title ?? null;
  }

  protected override showItem(): void {
    this.updateFooter();
    this.bookmark.show(this.isFramed ? this.data : null);
    super.showItem();
    this.showProfile();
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

  protected createFooter(): PackshotFooterView {
    return new PackshotFooterView();
  }

  private updateFooter(): void {
    const { data, isFramed, width, footerHeight } = this;
    if (!hasFooterView) {
      this.element.classList.toggle("packshot-footer", isFramed);
      this.drawBackground(isFramed ? footerBackground(data!, footerHeight) : "");
      return;
    }
    if (isFramed) this.footer ??= this.addChild(this.createFooter(), { bottom: 0 });
    if (!this.footer) return;
    this.footer.visible = isFramed;
    this.footer.width = width;
    if (isFramed) this.footer.show(data!, footerHeight);
  }

  private drawBackground(background: string): void {
    if (background === this.background) return;
    this.background = this.element.style.background = background;
  }

  protected override showProfile(): void {
    this.bookmark.update();
    this.updateResumeIcon();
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
