import { ODataService } from "odata/ODataService";
import { History } from "store/api/app/history/History";
import type { TCategory } from "store/api/category/TCategory";
import type { TPage } from "store/api/page/TPage";
import { need } from "zinject/need";
import { HttpLoader } from "zloader/HttpLoader";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { LoadItemListCommand } from "zxol/catalogue/category/LoadItemListCommand";
import { firstLists } from "zxol/page/pageLists";
import { firstPageSize } from "zxol/page/firstPageSize";
import { LaunchParams } from "zxol/util/LaunchParams";

/**
 * Sends for the lists that a page shows first, all together. They are still read one after another: each finds its answer
 * there or on its way. What nobody has asked for by the time the user goes on is forgotten.
 */
export class ListsAhead {
  private readonly service = need(ODataService, "CdnData");
  private readonly profileModel = need(ProfileModel);
  private readonly history = need(History);

  send(page: TPage): void {
    if (LaunchParams.useCacheBuster) return; // no two requests are the same then
    const { ticket } = this.profileModel;
    for (const { type, data } of firstLists(page))
      for (const query of LoadItemListCommand.queries(data as TCategory, firstPageSize(type!)!, ticket))
        this.service.createLoader(query).sendAhead(null, this);
    this.history.changed.addOnce(() => HttpLoader.forgetAhead(this));
  }
}
