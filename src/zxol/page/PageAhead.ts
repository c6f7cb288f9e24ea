import { ODataService } from "odata/ODataService";
import type { Query } from "odata/Query";
import { History } from "store/api/app/history/History";
import { need } from "zinject/need";
import { HttpLoader } from "zloader/HttpLoader";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { LaunchParams } from "zxol/util/LaunchParams";

/**
 * Sends a page's requests before the page makes them. The page then finds the answers there or on their way. Those
 * that it hasn't used when the user moves on are forgotten.
 */
export abstract class PageAhead {
  protected readonly profileModel = need(ProfileModel);
  private readonly service = need(ODataService, "CdnData");
  private readonly history = need(History);

  protected sendAll(queries: readonly (Query | null)[]): void {
    if (LaunchParams.useCacheBuster) return; // no two requests are the same with one
    const sender = {}; // tells these requests from the former page's
    for (const query of queries) if (query) this.service.createLoader(query).sendAhead(null, sender);
    this.history.changed.addOnce(() => HttpLoader.forgetAhead(sender));
  }
}
