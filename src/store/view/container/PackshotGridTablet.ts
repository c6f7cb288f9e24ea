import { dp } from "app/style/Styles";
import { ItemType } from "store/api/item/ItemType";
import { ImageResolver } from "store/api/util/ImageResolver";
import { ImageType } from "store/api/util/ImageType";
import { ContinuousScrollBehavior } from "store/view/behavior/ContinuousScrollBehavior";
import { onTouch } from "store/view/behavior/touches";
import { PackshotGrid } from "store/view/container/PackshotGrid";
import { BoxLayout } from "store/view/layout/BoxLayout";
import type { Size } from "store/view/layout/LayoutBase";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";
import type { ComponentClass } from "zui/core/ComponentFactory";
import type { Changed } from "zui/core/Node";
import { AssetDisplay } from "zui/display/AssetDisplay";
import { Screen } from "zui/event/Screen";

const { spacingX, spacingY, padding, noticeTop } = forBuild({
  phone: { spacingX: dp(17), spacingY: dp(17), padding: dp(9), noticeTop: dp(36) },
  tablet: { spacingX: dp(33), spacingY: dp(36), padding: dp(8), noticeTop: dp(121) },
});
/** The room below the tiles for the spinner. */
const FOOT = dp(32);

/** A category as a grid of tiles that grows whenever the page has been scrolled to its end. */
export class PackshotGridTablet extends PackshotGrid {
  private readonly scroll = new ContinuousScrollBehavior(this);
  private readonly moreSpinner = new AssetDisplay("spinner-classic.png", "spin");

  constructor(defaultComponentType: ComponentClass) {
    const layout = set(new BoxLayout(), { spacingX, spacingY, paddingLeft: padding, paddingRight: padding });
    super(defaultComponentType, layout);
    this.noticePlace = { centerX: 0.5, top: noticeTop };
    this.addChild(this.moreSpinner, { centerX: 0.5, bottom: 0, visible: false });
    this.scroll.loadMore.add(() => {
      if (!this.failed) this.showMore();
    });
    // A failed load is tried again with the next touch, not over and over.
    onTouch(this.element, () => {
      if (this.hasMore) this.failed = false;
    });
  }

  override addedToStage(): void {
    super.addedToStage();
    this.scroll.running = true;
  }

  override removedFromStage(): void {
    this.scroll.running = false;
    super.removedFromStage();
  }

  override change(changed: Changed<this>): void {
    if (changed.data || changed.items || changed.width) this.updateCells();
    super.change(changed);
    if (!changed.hasMore && !changed.failed) return;
    this.moreSpinner.visible = this.hasMore && !this.failed;
    this.layout.paddingBottom = this.hasMore ? FOOT : 0;
  }

  protected getCellSize(): Size {
    const itemType = this.data?.itemType ?? ItemType.Unknown;
    return cellSize(this.imageType ?? ImageResolver.getImageTypeForItemType(itemType));
  }

  private updateCells(): void {
    const { layout } = this;
    const { width, height } = this.getCellSize();
    if (layout.cellWidth === width && layout.cellHeight === height) return;
    set(layout, { cellWidth: width, cellHeight: height });
    this.fitTiles();
  }
}

/** The size of a tile: on phones by its shape, on tablets for three across the long side and two across the other. */
const cellSize: (imageType: ImageType) => Size = forBuild({
  phone: (imageType: ImageType) =>
    imageType === ImageType.Poster2x3
      ? { width: dp(80), height: dp(120) }
      : { width: dp(138), height: dp(107) },
  tablet: () => {
    const { width, height } = Screen.primary;
    const across = (side: number, columns: number) =>
      (side - 2 * padding - (columns - 1) * spacingX) / columns;
    const fitting = Math.min(across(Math.max(width, height), 3), across(Math.min(width, height), 2));
    const cellWidth = Math.floor(Math.min(fitting, dp(301)));
    return { width: cellWidth, height: Math.floor((dp(169) * cellWidth) / dp(301)) };
  },
});
