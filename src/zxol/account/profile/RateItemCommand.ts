import { entity, Query } from "odata/Query";
import { ItemSession } from "store/api/account/profile/ItemSession";
import { TItem } from "store/api/item/TItem";
import { clamp } from "zcore/util/Floats";
import type { Injects } from "zinject/Injects";
import { type ItemChange, ItemChangeCommand } from "zxol/account/profile/ItemChangeCommand";

export class RateItemCommand extends ItemChangeCommand {
  item!: TItem;
  rating!: number;

  static override inject(): Injects<RateItemCommand> {
    return { item: TItem, rating: Number };
  }

  protected begin(): ItemChange {
    this.rating = clamp(Math.trunc(this.rating), 1, ItemSession.MAX_RATING);
    this.show(this.itemSession.itemRatings, ItemSession.RATING_PENDING);
    const query = Query.on(entity("Items", this.item.id)).about("RateItem");
    return { query, method: "POST", payload: { value: this.rating } };
  }

  protected override loadCompleted(): void {
    this.itemSession.itemRatings.set(this.item.id, this.rating);
    this.settle();
  }
}
