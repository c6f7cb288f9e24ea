import { dp } from "app/style/Styles";
import type { TItem } from "store/api/item/TItem";
import { LinkFormat, TLink } from "store/api/item/TLink";
import { ImageType } from "store/api/util/ImageType";
import {
  ItemBlockButtonMobile,
  ItemPosterButtonMobile,
  ItemTileButtonMobile,
} from "store/page/entry/mobile/ItemButtonBaseMobile";
import { PagedCarousel } from "store/view/container/PagedCarousel";
import type { AdaptablePackshot } from "store/view/control/packshot/AdaptablePackshot";
import { LinkButtonDefault } from "store/view/control/packshot/LinkButtonDefault";
import { HeroPackshotLayout } from "store/view/layout/HeroPackshotLayout";
import { set } from "zcore/set";
import type { ComponentClass } from "zui/core/ComponentFactory";
import type { Changed } from "zui/core/Node";
import { Screen } from "zui/event/Screen";

const GAP = dp(17);
const INSET = dp(9);
/** The room below a tile for its title. */
const FOOT = dp(36);

/** How the tiles of a row look. */
export interface RowShape {
  readonly tile: ComponentClass;
  readonly imageType: ImageType;
  /** The width of a tile divided by its height. */
  readonly ratio: number;
  /** How many tiles fill the width of the screen. */
  readonly portrait: number;
  readonly landscape: number;
  /** The shape of the larger tile that leads the row, where it isn't that of the others. */
  readonly heroImageType?: ImageType;
}

export const rowShapes = {
  posters: {
    tile: ItemPosterButtonMobile,
    imageType: ImageType.Poster2x3,
    ratio: 2 / 3,
    portrait: 3,
    landscape: 5,
  },
  tiles: {
    tile: ItemTileButtonMobile,
    imageType: ImageType.Tile16x9,
    ratio: 16 / 9,
    portrait: 2,
    landscape: 3,
  },
  blocks: {
    tile: ItemBlockButtonMobile,
    imageType: ImageType.Block4x3,
    ratio: 4 / 3,
    portrait: 2,
    landscape: 3,
  },
} satisfies Record<string, RowShape>;

/** One row of tiles, led by a larger one where its first entry is a link with a picture of a whole list. */
export class SingleRowCarouselMobile extends PagedCarousel {
  constructor(private shape: RowShape = rowShapes.posters) {
    super(
      shape.tile,
      set(new HeroPackshotLayout(), {
        numRows: 1,
        hasHero: false,
        spacingX: GAP,
        paddingTop: GAP,
        paddingBottom: GAP,
        paddingLeft: INSET,
        paddingRight: INSET,
      }),
    );
    this.takeShape(shape);
  }

  override change(changed: Changed<this>): void {
    if (changed.width) this.updateSizes();
    if (changed.data || changed.items) this.updateHero();
    super.change(changed);
  }

  protected takeShape(shape: RowShape): void {
    this.shape = shape;
    this.imageType = shape.imageType;
    this.updateSizes();
  }

  protected override getComponentType(item: TItem): ComponentClass {
    const isHero = this.heroLayout.hasHero && item === this.items?.first;
    return isHero ? LinkButtonDefault : super.getComponentType(item);
  }

  protected override updateImageType(tile: AdaptablePackshot): void {
    const { hasHero, heroCellWidth, heroCellHeight } = this.heroLayout;
    super.updateImageType(tile);
    if (!hasHero || tile.index !== 0) return;
    tile.imageType = this.shape.heroImageType ?? this.imageType;
    tile.setFixedSize(heroCellWidth, heroCellHeight);
  }

  private get heroLayout(): HeroPackshotLayout {
    return this.layout as HeroPackshotLayout;
  }

  private updateHero(): void {
    const { items, heroLayout } = this;
    const hasHero = items?.isEmpty() === false && isListImage(items.first);
    if (hasHero === heroLayout.hasHero) return;
    heroLayout.hasHero = hasHero;
    this.fitTiles();
  }

  private updateSizes(): void {
    const { portrait, landscape, ratio } = this.shape;
    const { width, height } = Screen.primary;
    const across = width > height ? landscape : portrait;
    const cellWidth = Math.floor((width - (across + 1) * GAP) / across);
    const cellHeight = Math.floor(cellWidth / ratio);
    // The large tile is as high as posters, or as wide as other tiles.
    const heroCellWidth = ratio < 1 ? Math.round((cellHeight * 4) / 3) : cellWidth;
    const heroCellHeight = ratio > 4 / 3 ? Math.round((cellWidth * 3) / 4) : cellHeight;
    set(this.heroLayout, { cellWidth, cellHeight, heroCellWidth, heroCellHeight });
    this.height = cellHeight + FOOT + 2 * GAP;
    this.fitTiles();
  }
}

function isListImage(item: TItem): boolean {
  return item instanceof TLink && item.format === LinkFormat.ListImage;
}
