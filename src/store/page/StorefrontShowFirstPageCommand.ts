import { RequestCommand } from "app/mvc/RequestCommand";
import { History } from "store/api/app/history/History";
import { PageGuard } from "store/api/page/PageGuard";
import { ShowCurrentPage } from "store/api/page/PageRequests";
import { StaticPaths } from "store/api/page/StaticPaths";
import { StoreNavigation } from "store/app/StoreNavigation";
import { need } from "zinject/need";

/**
 * Shows the home page. If an address has opened the app at another page, home goes below it, for Back.
 * In a history that began empty, a page that start-up has shown stays, unless it needs a sign-in.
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
