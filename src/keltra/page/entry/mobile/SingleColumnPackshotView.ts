import { dp } from "app/style/Styles";
import { ImageType } from "store/api/util/ImageType";
import { ContinuousScrollGridView } from "store/page/entry/large/ContinuousScrollGridView";
import { ItemTileButtonMobile } from "store/page/entry/mobile/ItemButtonBaseMobile";
import { PackshotGridTablet } from "store/view/container/PackshotGridTablet";
import { Texts } from "vantori/style/Texts";
import { set } from "zcore/set";
import type { Changed } from "zui/core/Node";

/** A tile whose picture shows the title. Where the picture is missing, the label does. */
export class SingleColumnPackshotViewButton extends ItemTileButtonMobile {
  constructor() {
    super();
    const { label, image } = this;
    set(Texts.black(label), { align: "center", visible: false });
    image.failed.add(() => (label.visible = true));
    image.loaded.add(() => (label.visible = false));
  }

  override change(changed: Changed<this>): void {
    super.change(changed);
    const { data, label, height } = this;
    if (changed.height) label.y = Math.trunc(height / 2) - dp(12);
    if (!changed.data) return;
    label.visible = false;
    this.ariaLabel = data?.title ?? null;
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
