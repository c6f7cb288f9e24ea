import { dp } from "app/style/Styles";
import { ImageType } from "store/api/util/ImageType";
import { ContinuousScrollGridView } from "store/page/entry/large/ContinuousScrollGridView";
import { ItemTileButtonMobile } from "store/page/entry/mobile/ItemButtonBaseMobile";
import { PackshotGridTablet } from "store/view/container/PackshotGridTablet";
import { set } from "zcore/set";
import type { Changed } from "zui/core/Node";

/** A tile without a label, since its picture shows the title. */
class SingleColumnPackshotViewButton extends ItemTileButtonMobile {
  constructor() {
    super();
    this.label.visible = false;
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    if (changed.data) this.ariaLabel = this.data?.title ?? null;
  }
}

export class SingleColumnCarouselMobile extends PackshotGridTablet {
  constructor() {
    super(SingleColumnPackshotViewButton);
    set(this.layout, { padding: 0, spacingX: 0, spacingY: dp(2) });
    this.imageType = ImageType.Tile16x9;
  }

  protected override getCellSize() {
    return { width: this.width, height: Math.floor((this.width * 9) / 16) };
  }
}

/** A whole list, each tile as wide as the phone. */
export class SingleColumnPackshotView extends ContinuousScrollGridView {
  constructor() {
    super(new SingleColumnCarouselMobile());
  }
}
