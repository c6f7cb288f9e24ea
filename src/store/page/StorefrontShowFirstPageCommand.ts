import { RequestCommand } from "app/mvc/RequestCommand";
import { History } from "store/api/app/history/History";
import { PageGuard } from "store/api/page/PageGuard";
import { ShowCurrentPage } from "store/api/page/PageRequests";
import { StaticPaths } from "store/api/page/StaticPaths";
import { StoreNavigation } from "store/app/StoreNavigation";
import { need } from "zinject/need";

/**
 * Begins at home. Where an address has opened the app elsewhere, home lies below, so that Back leads there. A page that
 * start-up has shown already leads home by itself, unless it was for somebody who has left.
 */
export class StorefrontShowFirstPageCommand extends RequestCommand {
  private readonly history = need(History);
  private readonly pageGuard = need(PageGuard);
  private readonly showCurrentPage = need(ShowCurrentPage);
  private readonly staticPaths = need(StaticPaths);
  private readonly storeNavigation = need(StoreNavigation);

  override execute(): void {
    const { history, staticPaths } = this;
    const { url } = history.entry;
    if (!history.supportsRewriting()) {
      if (history.length === 0) history.push(staticPaths.defaultStartPath, "", {});
      else if (this.pageGuard.requiresLogin(url.path))
        history.replace({}, undefined, staticPaths.defaultStartPath);
    } else if (this.storeNavigation.containsPath(url.path)) this.showCurrentPage.dispatch();
    else {
      history.silentReplace({}, undefined, staticPaths.defaultStartPath);
      history.push(url.toString());
    }
    this.answer?.complete();
  }
}
