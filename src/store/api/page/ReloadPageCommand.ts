import { History } from "store/api/app/history/History";
import { App } from "store/api/App";
import { PageGuard } from "store/api/page/PageGuard";
import { ShowCurrentPage } from "store/api/page/PageRequests";
import { StaticPaths } from "store/api/page/StaticPaths";
import { need } from "zinject/need";
import { Command } from "zmvc/impl/Command";

/** Shows the current page anew. After a sign-out, the first page replaces a page of the account. */
export class ReloadPageCommand extends Command {
  private readonly history = need(History);
  private readonly pageGuard = need(PageGuard);
  private readonly staticPaths = need(StaticPaths);
  private readonly showCurrentPage = need(ShowCurrentPage);

  override execute(): void {
    const { history } = this;
    if (!App.hasLaunched) return;
    const { path } = history.entry.url;
    if (this.pageGuard.requiresLogin(path)) history.giveWay(this.staticPaths.defaultStartPath);
    else if (history.isBelow(path))
      history.giveWay(path); // such as a used letter's page, which has become home
    else this.showCurrentPage.dispatch();
  }
}
