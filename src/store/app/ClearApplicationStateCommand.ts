import { ViewEntity } from "app/model/ViewEntity";
import { History } from "store/api/app/history/History";
import { TItem } from "store/api/item/TItem";
import { need } from "zinject/need";
import { Command } from "zmvc/impl/Command";

/** Drops the screens that the history keeps for the former profile, so that Back loads each page anew. */
export class ClearApplicationStateCommand extends Command {
  private readonly history = need(History);

  override execute(): void {
    const { history } = this;
    for (let index = 0; index < history.length; index++) {
      const { data } = history.entryAt(index)?.state ?? {};
      for (const shown of [data?.screen, data?.overlay]) {
        if (!(shown instanceof ViewEntity)) continue;
        // The item's page in view is loaded anew, too, but keeps its open tab and rows.
        const isOnShow = index === history.position && shown.data instanceof TItem;
        if (!isOnShow) shown.clearState();
      }
      // `overlay` stays, since it marks a page that lay above another one.
      delete data?.screen;
    }
  }
}
