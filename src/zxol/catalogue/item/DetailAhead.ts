import { ODataService } from "odata/ODataService";
import type { Query } from "odata/Query";
import { History } from "store/api/app/history/History";
import { ItemType } from "store/api/item/ItemType";
import type { TItem } from "store/api/item/TItem";
import { need } from "zinject/need";
import { HttpLoader } from "zloader/HttpLoader";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { childrenQuery, detailQuery } from "zxol/catalogue/item/itemQueries";
import { LaunchParams } from "zxol/util/LaunchParams";

/**
 * Sends for what the page of an item is going to ask one after another. What nobody has asked for by the time the user
 * goes on is forgotten.
 */
export class DetailAhead {
  private readonly service = need(ODataService, "CdnData");
  private readonly profileModel = need(ProfileModel);
  private readonly history = need(History);

  /** For an item of which no more than the id and the kind need be known. */
  send(item: TItem): void {
    if (LaunchParams.useCacheBuster || item.hasDetail) return; // no two requests are the same with one
    const { ticket } = this.profileModel;
    this.sendAll(
      detailQuery(item, ticket),
      item.childItems ? null : childrenQuery(item.id, item.type, ticket),
    );
  }

  sendSeasons(showId: string): void {
    if (LaunchParams.useCacheBuster) return;
    this.sendAll(childrenQuery(showId, ItemType.Show, this.profileModel.ticket));
  }

  private sendAll(...queries: readonly (Query | null)[]): void {
    const sender = {}; // what the page before has sent for is forgotten by itself
    for (const query of queries) if (query) this.service.createLoader(query).sendAhead(null, sender);
    const { history } = this;
    const here = history.entry.url.toString();
    const slot = history.changed.add(() => {
      if (history.entry.url.toString() === here) return; // the very change that has led here
      slot.remove();
      HttpLoader.forgetAhead(sender);
    });
  }
}
