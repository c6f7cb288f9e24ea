import { TItem } from "store/api/item/TItem";
import { TLink } from "store/api/item/TLink";
import { ImageType } from "store/api/util/ImageType";
import { packshotSizes } from "store/page/entry/large/packshotSizes";
import { HeroBlockButton, HeroTileButtonDefault } from "store/page/entry/large/HeroTileButtonDefault";
import { createItemLayout, PagedCarousel } from "store/view/container/PagedCarousel";
import type { AdaptablePackshot } from "store/view/control/packshot/AdaptablePackshot";
import { LinkButtonDefault } from "store/view/control/packshot/LinkButtonDefault";
import { ListImagePosterButton } from "store/view/control/packshot/ListImagePosterButton";
import { ListImageTileButton } from "store/view/control/packshot/ListImageTileButton";
import { VantoriPackshotButton } from "vantori/view/control/packshot/VantoriPackshotButton";
import { HeroPackshotLayout } from "store/view/layout/HeroPackshotLayout";
import type { LayoutBase, Size } from "store/view/layout/LayoutBase";
import { set } from "zcore/set";
import type { ComponentClass } from "zui/core/ComponentFactory";

const { poster, tile, heroWidth, gap } = packshotSizes;
const INSET = Math.round(gap / 2);

/** A larger tile that leads a row, as high as all its lines. */
interface Hero {
  readonly tile: ComponentClass;
  /** The tile's class for a link. */
  readonly link: ComponentClass;
}

interface Shelf {
  readonly imageType: ImageType;
  readonly cell: Size;
  /** 1 unless told otherwise. */
  readonly lines?: number;
  readonly hero?: Hero;
}

const { Poster2x3, Tile16x9, Block4x3 } = ImageType;

/** A row that scrolls sideways, with its tiles in one line or two. */
class ShelfCarousel extends PagedCarousel {
  constructor(
    private readonly shelf: Shelf,
    tileType: ComponentClass = VantoriPackshotButton,
  ) {
    super(tileType, createLayout(shelf));
    this.imageType = shelf.imageType;
    this.height = heightOf(shelf) + gap;
  }

  /** A link has a tile of its own where it leads the row, and everywhere in a row of blocks. */
  protected override getComponentType(item: TItem): ComponentClass {
    const { hero, imageType } = this.shelf;
    const isFirst = item !== TItem.NULL && item === this.items?.first;
    const isLink = item instanceof TLink;
    if (isFirst && hero) return isLink ? hero.link : hero.tile;
    return isLink && (isFirst || imageType === Block4x3) ? LinkButtonDefault : super.getComponentType(item);
  }

  protected override updateImageType(tile: AdaptablePackshot): void {
    const { shelf } = this;
    const isHero = shelf.hero !== undefined && tile.index === 0;
    super.updateImageType(tile);
    if (isHero) tile.setFixedSize(heroWidth, heightOf(shelf));
    if (isHero && shelf.imageType !== Block4x3) tile.imageType = Tile16x9;
    // The service's pictures of lists have the shape of blocks.
    if (tile instanceof LinkButtonDefault && (isHero || shelf.lines === 2)) tile.imageType = Block4x3;
  }
}

function heightOf({ cell, lines = 1 }: Shelf): number {
  return lines * (cell.height + gap) - gap;
}

function createLayout(shelf: Shelf): LayoutBase {
  const { cell, lines = 1, hero } = shelf;
  const cells = { cellWidth: cell.width, cellHeight: cell.height, spacingX: gap, padding: INSET };
  if (lines === 1 && !hero) return createItemLayout(cells);
  return set(new HeroPackshotLayout(), {
    ...cells,
    spacingY: gap,
    numRows: lines,
    hasHero: hero !== undefined,
    heroCellWidth: heroWidth,
    heroCellHeight: heightOf(shelf),
  });
}

const shelfOf = (shelf: Shelf) =>
  class extends ShelfCarousel {
    constructor(tileType?: ComponentClass) {
      super(shelf, tileType);
    }
  };

export class SingleRowPosterCarousel extends shelfOf({ imageType: Poster2x3, cell: poster }) {}
export class SingleRowTileCarousel extends shelfOf({ imageType: Tile16x9, cell: tile }) {}
export class SingleRowBlockCarousel extends shelfOf({ imageType: Block4x3, cell: tile }) {}
export class DoubleRowTileCarousel extends shelfOf({ imageType: Tile16x9, cell: tile, lines: 2 }) {}
export class DoubleRowBlockCarousel extends shelfOf({ imageType: Block4x3, cell: tile, lines: 2 }) {}

export class SingleRowPosterHeroCarousel extends shelfOf({
  imageType: Poster2x3,
  cell: poster,
  hero: { tile: HeroTileButtonDefault, link: ListImagePosterButton },
}) {}
export class DoubleRowTileHeroCarousel extends shelfOf({
  imageType: Tile16x9,
  cell: tile,
  lines: 2,
  hero: { tile: HeroTileButtonDefault, link: ListImageTileButton },
}) {}
export class DoubleRowBlockHeroCarousel extends shelfOf({
  imageType: Block4x3,
  cell: tile,
  lines: 2,
  hero: { tile: HeroBlockButton, link: HeroBlockButton },
}) {}
