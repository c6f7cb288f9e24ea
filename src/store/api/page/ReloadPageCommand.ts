import { History } from "store/api/app/history/History";
import { App } from "store/api/App";
import { PageGuard } from "store/api/page/PageGuard";
import { ShowCurrentPage } from "store/api/page/PageRequests";
import { StaticPaths } from "store/api/page/StaticPaths";
import { need } from "zinject/need";
import { Command } from "zmvc/impl/Command";

/** After a sign-out, a page of the account gives way to the first page, and so does a letter's after a sign-in. */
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
    else if (history.isBelow(path)) history.giveWay(path);
    else this.showCurrentPage.dispatch();
  }
}
