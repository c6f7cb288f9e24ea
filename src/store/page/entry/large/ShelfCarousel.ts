import type { TItem } from "store/api/item/TItem";
import { TLink } from "store/api/item/TLink";
import { ImageType } from "store/api/util/ImageType";
import { packshotSizes } from "store/page/entry/large/packshotSizes";
import { ItemTileButtonMobile } from "store/page/entry/mobile/ItemButtonBaseMobile";
import { createItemLayout, PagedCarousel } from "store/view/container/PagedCarousel";
import type { AdaptablePackshot } from "store/view/control/packshot/AdaptablePackshot";
import { HeroPackshotLayout } from "store/view/layout/HeroPackshotLayout";
import type { LayoutBase } from "store/view/layout/LayoutBase";
import { set } from "zcore/set";
import type { ComponentClass } from "zui/core/ComponentFactory";

const { poster, tile, heroWidth, gap } = packshotSizes;
const INSET = Math.round(gap / 2);

/** What stands at the head of a row, for a link and for any other item. */
interface Head {
  readonly link: ComponentClass;
  readonly item: ComponentClass;
}

interface Shelf {
  readonly imageType: ImageType;
  readonly cell: { readonly width: number; readonly height: number };
  /** 1 unless told otherwise. */
  readonly rows?: number;
  /** A larger tile that leads, as high as all rows. */
  readonly hero?: Head;
}

/** A row of tiles, or two of them below each other, which may begin with a larger tile. */
class ShelfCarousel extends PagedCarousel {
  constructor(
    private readonly shelf: Shelf,
    tileType: ComponentClass = ItemTileButtonMobile,
  ) {
    super(tileType, createLayout(shelf));
    this.imageType = shelf.imageType;
    this.height = heightOf(shelf) + gap;
  }

  protected override getComponentType(item: TItem): ComponentClass {
    const { hero } = this.shelf;
    if (!hero || item !== this.items?.first) return super.getComponentType(item);
    return item instanceof TLink ? hero.link : hero.item;
  }

  protected override updateImageType(tile: AdaptablePackshot): void {
    super.updateImageType(tile);
    if (this.shelf.hero && tile.index === 0) tile.setFixedSize(heroWidth, heightOf(this.shelf));
  }
}

function heightOf({ cell, rows = 1 }: Shelf): number {
  return rows * (cell.height + gap) - gap;
}

function createLayout(shelf: Shelf): LayoutBase {
  const { cell, rows = 1, hero } = shelf;
  const cells = { cellWidth: cell.width, cellHeight: cell.height, spacingX: gap, padding: INSET };
  if (rows === 1 && !hero) return createItemLayout(cells);
  return set(new HeroPackshotLayout(), {
    ...cells,
    spacingY: gap,
    numRows: rows,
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

const { Poster2x3, Tile16x9, Block4x3 } = ImageType;

export class SingleRowPosterCarousel extends shelfOf({ imageType: Poster2x3, cell: poster }) {}
export class SingleRowTileCarousel extends shelfOf({ imageType: Tile16x9, cell: tile }) {}
export class SingleRowBlockCarousel extends shelfOf({ imageType: Block4x3, cell: tile }) {}
export class DoubleRowTileCarousel extends shelfOf({ imageType: Tile16x9, cell: tile, rows: 2 }) {}
export class DoubleRowBlockCarousel extends shelfOf({ imageType: Block4x3, cell: tile, rows: 2 }) {}
