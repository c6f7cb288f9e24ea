import { entity, Query } from "odata/Query";
import { ItemSession } from "store/api/account/profile/ItemSession";
import { TItem } from "store/api/item/TItem";
import { clamp } from "zcore/util/Floats";
import { need } from "zinject/need";
import { type ItemChange, ItemChangeCommand } from "zxol/account/profile/ItemChangeCommand";

export class RateItemCommand extends ItemChangeCommand {
  protected readonly item = need(TItem);
  private readonly rating = need(Number);

  private get stars(): number {
    return clamp(Math.trunc(this.rating), 1, ItemSession.MAX_RATING);
  }

  override init(): void {
    super.init();
    this.itemSession.latestRatings.set(this.item.id, this);
  }

  protected begin(): ItemChange | null {
    if (this.itemSession.latestRatings.get(this.item.id) !== this) return null; // a newer rating counts
    this.show(this.itemSession.itemRatings, ItemSession.RATING_PENDING);
    const query = Query.on(entity("Items", this.item.id)).about("RateItem");
    return { query, method: "POST", payload: { value: this.stars } };
  }

  protected override loadCompleted(): void {
    this.itemSession.itemRatings.set(this.item.id, this.stars);
    this.settle();
  }
}
