import { RequestCommand } from "app/mvc/RequestCommand";
import { History } from "store/api/app/history/History";
import { ShowCurrentPage } from "store/api/page/PageRequests";
import { StaticPaths } from "store/api/page/StaticPaths";
import { StoreNavigation } from "store/app/StoreNavigation";
import { need } from "zinject/need";

/** Begins at home. Where an address has opened the app elsewhere, home lies below, so that Back leads there. */
export class StorefrontShowFirstPageCommand extends RequestCommand {
  private readonly history = need(History);
  private readonly showCurrentPage = need(ShowCurrentPage);
  private readonly staticPaths = need(StaticPaths);
  private readonly storeNavigation = need(StoreNavigation);

  override execute(): void {
    const { history, staticPaths } = this;
    const { url } = history.entry;
    if (!history.supportsRewriting()) history.push(staticPaths.defaultStartPath, "", {});
    else if (this.storeNavigation.containsPath(url.path)) this.showCurrentPage.dispatch();
    else {
      history.silentReplace({}, undefined, staticPaths.defaultStartPath);
      history.push(url.toString());
    }
    this.answer?.complete();
  }
}
