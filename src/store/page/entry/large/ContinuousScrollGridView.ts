import type { ViewState } from "app/model/StateEntity";
import { dp } from "app/style/Styles";
import type { TCategory } from "store/api/category/TCategory";
import type { TPageEntry } from "store/api/page/TPageEntry";
import { ImageType } from "store/api/util/ImageType";
import { PageEntryViewBase } from "store/page/entry/PageEntryViewBase";
import { PackshotGridTablet } from "store/view/container/PackshotGridTablet";
import { VantoriPackshotButton } from "vantori/view/control/packshot/VantoriPackshotButton";
import { set } from "zcore/set";
import { forBuild } from "ztask/target/Param";

const MIN_HEIGHT = dp(forBuild({ phone: 120, tablet: 290 }));

/** A whole list as a grid of tiles, longer with each time that the page is scrolled to its end. */
export class ContinuousScrollGridView extends PageEntryViewBase {
  constructor(private readonly grid = new PackshotGridTablet(VantoriPackshotButton)) {
    super();
    this.addComponent(grid);
    this.left = this.right = 0;
    this.height = MIN_HEIGHT;
    grid.whenChanged(["height"], () => (this.height = Math.max(MIN_HEIGHT, grid.height)));
  }

  override prepareForReuse(): void {
    super.prepareForReuse();
    this.grid.prepareForReuse();
  }

  override saveState(state: ViewState): void {
    this.grid.saveState(state);
  }

  override restoreState(state: ViewState): void {
    this.grid.restoreState(state);
  }

  protected override updateData(entry: TPageEntry): void {
    this.grid.data = entry.data as TCategory;
  }
}

const gridOf = (imageType: ImageType) =>
  class extends ContinuousScrollGridView {
    constructor() {
      super(set(new PackshotGridTablet(VantoriPackshotButton), { imageType }));
    }
  };

export class ContinuousScrollViewPoster extends gridOf(ImageType.Poster2x3) {}
export class ContinuousScrollViewTile extends gridOf(ImageType.Tile16x9) {}
