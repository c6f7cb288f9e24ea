import { ItemType } from "store/api/item/ItemType";
import { TItem } from "store/api/item/TItem";
import { ItemOffersView } from "store/detail/v2/view/ItemOffersView";
import { PortraitItemImageView } from "store/detail/v2/view/mobile/PortraitItemImageView";
import { PreviewMediaView } from "store/detail/v2/view/PreviewMediaView";
import { showItem } from "store/detail/v2/view/ReflowContainer";
import { ItemDetailContentView } from "vantori/detail/v2/common/ItemDetailContentView";
import { forBuild } from "ztask/target/Param";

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

  protected override updateData(item: TItem): void {
    super.updateData(item);
    // The large picture of an episode says it all.
    if (this.portrait && item.type === ItemType.Episode) showItem(this.portrait, TItem.NULL);
  }
}
