import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";
import { ItemOffersView } from "store/detail/v2/view/ItemOffersView";
import { PortraitItemImageView } from "store/detail/v2/view/mobile/PortraitItemImageView";
import { PreviewMediaView } from "store/detail/v2/view/PreviewMediaView";
import { ItemDetailContentView } from "vantori/detail/v2/common/ItemDetailContentView";
import { forBuild } from "ztask/target/Param";
import type { DataComponent } from "zui/core/DataComponent";

/** The page of a film or an episode in a store that also sells there, and has trailers to show. */
export class ItemDetailContentViewDefault extends ItemDetailContentView {
  private readonly portrait = forBuild<() => PortraitItemImageView | null>({
    phone: () => new PortraitItemImageView(),
    tablet: () => null,
  })();

  constructor() {
    super();
    this.primaryDetails.leftColumn.addComponent(new ItemOffersView());
    if (this.portrait) this.addComponentAt(this.portrait, this.below(this.description));
    this.addSection(new PreviewMediaView(), this.below(this.classification));
  }

  protected override showPart(part: DataComponent, item: TItem): void {
    // An episode has its large picture only.
    super.showPart(part, part === this.portrait && item.type === ItemType.Episode ? TItem.NULL : item);
  }
}
