import { LoadItemDetail } from "store/api/item/ItemRequests";
import type { ItemDetailView } from "vantori/detail/v2/common/ItemDetailView";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

/** Shows the rest of an item as soon as it has been loaded, whichever view has asked for it. */
export class ItemDetailViewMediator extends Mediator<ItemDetailView> {
  private readonly loadItemDetail = need(LoadItemDetail);

  override onRegister(): void {
    const { view, loadItemDetail } = this;
    for (const loaded of [loadItemDetail.described, loadItemDetail.completed])
      this.mediate(
        loaded.add((item) => {
          if (item === view.data) view.data = item;
        }),
      );
  }
}
