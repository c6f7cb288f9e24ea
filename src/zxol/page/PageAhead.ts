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
  protected readonly history = need(History);
  private readonly service = need(ODataService, "CdnData");

  protected sendAll(queries: readonly (Query | null)[]): void {
    const sender = {}; // tells these requests from the former page's
    this.sendFrom(sender, queries);
    this.history.changed.addOnce(() => HttpLoader.forgetAhead(sender));
  }

  protected sendFrom(sender: object, queries: readonly (Query | null)[]): void {
    if (LaunchParams.useCacheBuster) return; // no two requests are the same with one
    for (const query of queries) if (query) this.service.createLoader(query).sendAhead(null, sender);
  }
}
