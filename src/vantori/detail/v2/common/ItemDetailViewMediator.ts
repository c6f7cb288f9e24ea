import { LoadItemDetail } from "store/api/item/ItemRequests";
import type { ItemDetailView } from "vantori/detail/v2/common/ItemDetailView";
import { need } from "zinject/need";
import { Mediator } from "zmvc/impl/Mediator";

/** Shows the rest of an item once somebody has loaded it. */
export class ItemDetailViewMediator extends Mediator<ItemDetailView> {
  private readonly loadItemDetail = need(LoadItemDetail);

  override onRegister(): void {
    const { view } = this;
    this.mediate(
      this.loadItemDetail.completed.add((item) => {
        if (item === view.data) view.data = item;
      }),
    );
  }
}
