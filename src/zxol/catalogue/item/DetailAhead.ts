import { ItemType } from "store/api/item/ItemType";
import type { TItem } from "store/api/item/TItem";
import { childrenQuery, detailQuery } from "zxol/catalogue/item/itemQueries";
import { PageAhead } from "zxol/page/PageAhead";

/** Sends the requests of an item's page together, which the page makes one after another. */
export class DetailAhead extends PageAhead {
  /** Needs to know no more of the item than its id and kind. */
  send(item: TItem): void {
    if (item.hasDetail) return;
    const { ticket } = this.profileModel;
    this.sendAll([
      detailQuery(item, ticket),
      item.childItems ? null : childrenQuery(item.id, item.type, ticket),
    ]);
  }

  sendSeasons(showId: string): void {
    this.sendAll([childrenQuery(showId, ItemType.Show, this.profileModel.ticket)]);
  }
}
