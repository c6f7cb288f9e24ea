import { ItemType } from "store/api/item/ItemType";
import type { TItem } from "store/api/item/TItem";
import { childrenQuery, detailQuery } from "zxol/catalogue/item/itemQueries";
import { PageAhead } from "zxol/page/PageAhead";

/** What the page of an item would ask one after another. */
export class DetailAhead extends PageAhead {
  /** For an item of which no more than the id and the kind need be known. */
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
