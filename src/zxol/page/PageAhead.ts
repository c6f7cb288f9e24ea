import { ODataService } from "odata/ODataService";
import type { Query } from "odata/Query";
import { History } from "store/api/app/history/History";
import { need } from "zinject/need";
import { HttpLoader } from "zloader/HttpLoader";
import { ProfileModel } from "zxol/account/profile/ProfileModel";
import { LaunchParams } from "zxol/util/LaunchParams";

/**
 * Sends for what a page is going to ask. Whoever asks finds the answer there or on its way; what nobody has asked for by
 * the time the user goes on is forgotten.
 */
export abstract class PageAhead {
  protected readonly profileModel = need(ProfileModel);
  private readonly service = need(ODataService, "CdnData");
  private readonly history = need(History);

  protected sendAll(queries: readonly (Query | null)[]): void {
    if (LaunchParams.useCacheBuster) return; // no two requests are the same with one
    const sender = {}; // what the page before has sent for is forgotten by itself
    for (const query of queries) if (query) this.service.createLoader(query).sendAhead(null, sender);
    this.history.changed.addOnce(() => HttpLoader.forgetAhead(sender));
  }
}
