import { History } from "store/api/app/history/History";
import { App } from "store/api/App";
import { PageGuard } from "store/api/page/PageGuard";
import { ShowCurrentPage } from "store/api/page/PageRequests";
import { StaticPaths } from "store/api/page/StaticPaths";
import { need } from "zinject/need";
import { Command } from "zmvc/impl/Command";

/** After a sign-out, a page of the account gives way to the first page. */
export class ReloadPageCommand extends Command {
  private readonly history = need(History);
  private readonly pageGuard = need(PageGuard);
  private readonly staticPaths = need(StaticPaths);
  private readonly showCurrentPage = need(ShowCurrentPage);

  override execute(): void {
    const { history } = this;
    if (!App.hasLaunched) return;
    if (this.pageGuard.requiresLogin(history.entry.url.path))
      history.replace({}, undefined, this.staticPaths.defaultStartPath);
    else this.showCurrentPage.dispatch();
  }
}
